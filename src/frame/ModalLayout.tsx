/*
 * Stacks the modal screens without headers and re-exports a gesture constant.
 */
import { Stack } from 'expo-router'

export { FORM_GESTURE_RESPONSE_DISTANCE } from './formGesture'

export function ModalLayout() {
  return <Stack screenOptions={{ headerShown: false }} />
}
