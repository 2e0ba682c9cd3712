import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react'
import { type Account, type AccountState, createAccount } from './account'

export interface AuthContextValue
  extends AccountState,
    Pick<Account, 'sendCode' | 'verifyCode' | 'signInWithApple' | 'refreshUser' | 'logout'> {
  isAuthenticated: boolean
}

const AuthContext = createContext<AuthContextValue | undefined>(undefined)

/** Holds the signed-in account for the whole app. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [account] = useState(createAccount)
  const { user, isLoading } = useSyncExternalStore(account.subscribe, account.read, account.read)
  useEffect(() => account.start(), [account])
  const value: AuthContextValue = {
    user,
    isLoading,
    isAuthenticated: user !== null,
    sendCode: account.sendCode,
    verifyCode: account.verifyCode,
    signInWithApple: account.signInWithApple,
    refreshUser: account.refreshUser,
    logout: account.logout,
  }
  return <AuthContext value={value}>{children}</AuthContext>
}

export function useAuth(): AuthContextValue {
  const value = useContext(AuthContext)
  if (!value) throw new Error('useAuth must be used within AuthProvider')
  return value
}

/** Nothing outside an AuthProvider. */
export function useAuthOptional(): AuthContextValue | undefined {
  return useContext(AuthContext)
}
