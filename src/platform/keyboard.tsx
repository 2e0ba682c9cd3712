import type { ComponentProps, ComponentType } from 'react'
import type { ViewProps } from 'react-native'
import { KeyboardAwareScrollView, KeyboardAvoidingView as RoomMaker } from 'react-native-keyboard-controller'
import type Animated from 'react-native-reanimated'
import type { AnimatedRef } from 'react-native-reanimated'

export { KeyboardProvider } from 'react-native-keyboard-controller'

/** Makes room for the keyboard, by its own height or by padding below. */
export const KeyboardAvoidingView: ComponentType<ViewProps & { behavior?: 'height' | 'padding' }> = RoomMaker

export type FormScrollRef = AnimatedRef<Animated.ScrollView>

export type FormScrollViewProps = Omit<ComponentProps<typeof KeyboardAwareScrollView>, 'ref'> & {
  ref?: FormScrollRef
}

/** Scrolls a long form so that the field being typed in stays well above the keyboard. */
export function FormScrollView({ ref, ...rest }: FormScrollViewProps) {
  return (
    <KeyboardAwareScrollView
      {...rest}
      // The scroll view it hands out is the animated one.
      ref={ref as ComponentProps<typeof KeyboardAwareScrollView>['ref']}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      disableScrollOnKeyboardHide
      bottomOffset={160}
      extraKeyboardSpace={120}
    />
  )
}
