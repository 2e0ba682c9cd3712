/*
 * Nests the app's two route groups, tabs and modals, inside the providers that their screens rely
 * on. The gesture root stands outside the bottom sheets, because these are dragged through it.
 */
import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { Stack } from 'expo-router'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'

/** What every screen stands in, from the outside in. */
export function RootLayout() {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <GestureHandlerRootView style={styles.fill}>
        <BottomSheetModalProvider>
          <Stack screenOptions={{ headerShown: false, freezeOnBlur: false }}>
            <Stack.Screen name="(tabs)" />
            <Stack.Screen name="(modals)" />
          </Stack>
        </BottomSheetModalProvider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  )
}

/**
 * Without flex the gesture root would shrink to its content's height.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } })
