import type { ComponentProps, ReactNode } from 'react'
import { View } from 'react-native'
import Animated from 'react-native-reanimated'
import type { FormScrollViewProps } from './keyboard'

export type { FormScrollRef, FormScrollViewProps } from './keyboard'

/** The browser itself keeps the field being typed in clear of the keyboard. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => <>{children}</>

export const KeyboardAvoidingView = ({
  behavior: _,
  ...rest
}: ComponentProps<typeof View> & { behavior?: string }) => <View {...rest} />

export const FormScrollView = (props: FormScrollViewProps) => (
  <Animated.ScrollView {...props} keyboardShouldPersistTaps="handled" />
)
