/*
 * Lays out cloud backup either as a full screen with a title bar or as bare content for a sheet,
 * and picks what to show from the sign-in state. Both forms end in Backups, which takes the user
 * from useAuth and shows their backups, a spinner or a card for signing in. The screen hands down
 * onSignIn, which leads to the login route; the sheet hands down none, so local state opens
 * signInForm in place. Focus comes from the screen too, while a sheet counts as focused as long as
 * it is mounted.
 */
import { useIsFocused, useRouter } from 'expo-router'
import { type ComponentType, type ReactNode, useState } from 'react'
import { ActivityIndicator, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useAuth } from '../../backend/AuthProvider'
import { BackButton } from '../../frame/controls/BackButton'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useGoBack } from '../../frame/useGoBack'
import { UserBackups } from './UserBackups'

interface CloudBackupPageProps {
  /** In a sheet, which brings a title of its own. */
  embedded?: boolean
  /** The form for signing in, which a sheet shows on the spot; the screen leads to another. */
  signInForm?: (onDone: () => void) => ReactNode
  /**
   * Takes the place of ScreenScroller when given. It must pass contentContainerStyle on to what
   * scrolls, or the gaps and the padding around the content are lost.
   */
  scrollComponent?: ComponentType<ScrollerProps>
  /** Called before the user is led to another screen. */
  onBeforeNavigate?: () => void
}

/**
 * Held to what Backups really passes, so a scroller put in its place needs to support no more of
 * ScrollView than this.
 */
type ScrollerProps = { children: ReactNode } & Pick<
  ScrollViewProps,
  'contentContainerStyle' | 'keyboardShouldPersistTaps' | 'showsVerticalScrollIndicator'
>

/**
 * Made outside Backups so that it stays the same component from render to render. A new one per
 * render would be a new type to React, which would mount everything inside it again and lose its
 * state.
 */
const ScreenScroller = (props: ScrollerProps) => <ScrollView {...props} />

/** Shows and steers automatic cloud backup, and brings backups back to this phone. */
export function CloudBackupPage({ embedded = false, ...rest }: CloudBackupPageProps) {
  // Hooks can't be called conditionally, so the choice lies between two components, and the sheet
  // never runs the router and focus hooks of the screen.
  return embedded ? <Backups {...rest} embedded /> : <CloudBackupScreen {...rest} />
}

function CloudBackupScreen({ onBeforeNavigate, ...rest }: CloudBackupPageProps) {
  const router = useRouter()
  // A screen can stay mounted while another one covers it. UserBackups stops following on false,
  // and loads again once this turns true.
  const isFocused = useIsFocused()
  const { t } = useLanguage()
  const { background } = useThemeColors()

  const goBack = useGoBack('/profile-settings')

  // The callback comes before the navigation, so the caller can still act while this page is in
  // front. The route of this page goes along as next.
  function openSignIn() {
    onBeforeNavigate?.()
    router.navigate({ pathname: '/login', params: { next: '/cloud-backup', source: 'cloud_backup' } })
  }

  return (
    <SafeAreaView edges={['top', 'bottom']} style={[styles.screen, { backgroundColor: background }]}>
      <TitleBar
        title={t('cloudBackup.title')}
        left={<BackButton onPress={goBack} testID="cloud-backup-back" />}
      />
      <SoftEdge />
      <Backups {...rest} isFocused={isFocused} onSignIn={openSignIn} />
    </SafeAreaView>
  )
}

interface BackupsProps extends Omit<CloudBackupPageProps, 'onBeforeNavigate'> {
  isFocused?: boolean
  /**
   * Without it the button of the card sets isSigningIn, which shows something only if signInForm
   * is there. So a caller has to give one of the two.
   */
  onSignIn?: () => void
}

function Backups({
  embedded = false,
  isFocused = true,
  signInForm,
  scrollComponent: Scroller = ScreenScroller,
  onSignIn,
}: BackupsProps) {
  const { user, isLoading } = useAuth()
  const { primary } = useThemeColors()
  // Turned on by the sheet's card alone, and off by the form when it reports that it is done.
  const [isSigningIn, setIsSigningIn] = useState(false)

  // The order of the branches matters. An open form goes before the user, and the user goes before
  // isLoading: if the session is checked again while a user is known, UserBackups stays mounted
  // and keeps its desk instead of giving way to the spinner.
  return (
    <Scroller
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      <StorageNotice />
      {isSigningIn && signInForm ? (
        // It goes on asking when the user is signed in already, so it says itself when it is done.
        signInForm(() => setIsSigningIn(false))
      ) : user ? (
        <UserBackups key={user.id} userId={user.id} isFocused={isFocused} onSheet={embedded} />
      ) : isLoading ? (
        <ActivityIndicator color={primary} />
      ) : (
        <SignInCard onSheet={embedded} onSignIn={onSignIn ?? (() => setIsSigningIn(true))} />
      )}
    </Scroller>
  )
}

function StorageNotice() {
  const { t } = useLanguage()
  const { textMuted } = useThemeColors()
  return (
    <View style={styles.notice}>
      <Icon name="info-outline" size={18} color={textMuted} />
      <ThemedText style={[styles.noticeText, { color: textMuted }]}>
        {t('cloudBackup.storageNotice')}
      </ThemedText>
    </View>
  )
}

function SignInCard({ onSheet, onSignIn }: { onSheet: boolean; onSignIn: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Card onSheet={onSheet} style={styles.signIn}>
      <View style={[styles.disc, { backgroundColor: colors.primarySoft }]}>
        <Icon name="cloud-off" size={32} color={colors.primary} />
      </View>
      <ThemedText role="heading" style={[styles.signInTitle, { color: colors.text }]}>
        {t('cloudBackup.loginTitle')}
      </ThemedText>
      <ThemedText style={[styles.signInBody, { color: colors.textSecondary }]}>
        {t('cloudBackup.loginBody')}
      </ThemedText>
      <MainButton label={t('cloudBackup.loginAction')} onPress={onSignIn} style={styles.wide} />
    </Card>
  )
}

/**
 * A radius of 32 is half of 64, which makes the disc a circle. The sign-in card centres its
 * children, so the button needs alignSelf to fill the width.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 16, paddingHorizontal: 16, paddingTop: SOFT_EDGE, paddingBottom: 32 },
  notice: { flexDirection: 'row', gap: 8, paddingHorizontal: 4 },
  noticeText: { flex: 1, fontSize: 13, lineHeight: 19 },
  signIn: { alignItems: 'center', gap: 8, paddingVertical: 24 },
  disc: { width: 64, height: 64, borderRadius: 32, alignItems: 'center', justifyContent: 'center' },
  signInTitle: { marginTop: 8, fontSize: 17, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  signInBody: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
  wide: { alignSelf: 'stretch', marginTop: 12 },
})
