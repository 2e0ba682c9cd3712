import type { ComponentProps } from 'react'
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller'
import type Animated from 'react-native-reanimated'
import type { AnimatedRef } from 'react-native-reanimated'

export { KeyboardAvoidingView, KeyboardProvider } from 'react-native-keyboard-controller'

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
