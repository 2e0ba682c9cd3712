import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { NavigationBar } from 'expo-navigation-bar'
import { Stack } from 'expo-router'
import * as SplashScreen from 'expo-splash-screen'
import { StatusBar } from 'expo-status-bar'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { AuthProvider } from '../backend/AuthProvider'
import { CloudBackupCoordinator } from '../backup/CloudBackupCoordinator'
import { DatabaseProvider } from '../data/DatabaseProvider'
import { RecipePdfExportCoordinator } from '../export/RecipePdfExportCoordinator'
import { AppAlertProvider } from '../frame/AppAlertProvider'
import { setPlainAnswer } from '../frame/alerts'
import { LanguageProvider, useLanguage } from '../frame/LanguageProvider'
import { ThemeProvider, useTheme } from '../frame/theme/ThemeProvider'
import { useRecipeFonts } from '../frame/theme/useRecipeFonts'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { RecipeImportCapsule } from '../import/capsule/RecipeImportCapsule'
import { RecipeImportProvider } from '../import/tasks/RecipeImportProvider'
import { commitPantryMeal } from '../pantry/commitPantryMeal'
import { MealReminderCoordinator } from '../planning/reminders/MealReminderCoordinator'
import { standBeforeRouter } from '../platform/browserBack'
import { listenToKeys } from '../platform/browserKeys'
import { mayHaveClosedWindow } from '../platform/doubleTouch'
import { KeyboardProvider } from '../platform/keyboard'
import { Layer, PAGE } from '../platform/layers'
import { forgetLostTouches } from '../platform/lostTouches'
import { presentNotificationsWhileOpen } from '../platform/notifications'
import { LocalNotificationObserver } from './LocalNotificationObserver'
import { LooksInTurn } from './LooksInTurn'
import { FeatureShowcaseProvider } from './prompts/FeatureShowcaseProvider'
import { ScreenInTurn } from './ScreenInTurn'
import {
  AiEntryPreferenceBootstrap,
  FirstHeadBootstrap,
  HapticsPreferenceBootstrap,
  InterruptedFormReturn,
  NetworkPrewarmOnMount,
} from './StartUpTasks'
import { useScreenTracking } from './screenTracking'

SplashScreen.preventAutoHideAsync().catch(() => {})
listenToKeys()
presentNotificationsWhileOpen()
standBeforeRouter()
forgetLostTouches()

/** What every screen stands in, from the outside in. */
export function RootLayout() {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <NetworkPrewarmOnMount />
      <HapticsPreferenceBootstrap />
      <AiEntryPreferenceBootstrap />
      <FirstHeadBootstrap />
      <DatabaseProvider commitPantryMeal={commitPantryMeal}>
        <AuthProvider>
          <ThemeProvider>
            <AppAlertProvider>
              <StatusBarWithTheme />
              <LanguageProvider>
                <ThemedRootView />
              </LanguageProvider>
            </AppAlertProvider>
          </ThemeProvider>
        </AuthProvider>
      </DatabaseProvider>
    </SafeAreaProvider>
  )
}

/** The system's bars are transparent over the app's own surfaces; only their signs need a colour. */
function StatusBarWithTheme() {
  const { colorScheme } = useTheme()
  const signs = colorScheme === 'dark' ? 'light' : 'dark'
  return (
    <>
      <StatusBar style={signs} />
      <NavigationBar style={signs} />
    </>
  )
}

/** Holds the first screen back until it can be drawn in the user's style. The splash screen covers the wait. */
function ThemedRootView() {
  useScreenTracking()
  const { isLoaded } = useTheme()
  const colors = useThemeColors()
  const fontsReady = useRecipeFonts()
  const { t } = useLanguage()
  useEffect(() => setPlainAnswer(t('common.ok')), [t])

  if (!isLoaded || !fontsReady) return <View style={[styles.fill, { backgroundColor: colors.background }]} />
  return (
    <RecipeImportProvider>
      <GestureHandlerRootView
        style={[styles.fill, { backgroundColor: colors.surface }]}
        onLayout={() => SplashScreen.hide()}
        onStartShouldSetResponderCapture={mayHaveClosedWindow}
      >
        <KeyboardProvider>
          <BottomSheetModalProvider>
            <MealReminderCoordinator />
            <CloudBackupCoordinator />
            <RecipePdfExportCoordinator />
            <LocalNotificationObserver />
            <InterruptedFormReturn />
            <Layer place={PAGE} style={styles.fill}>
              <FeatureShowcaseProvider>
                <Stack
                  screenOptions={{
                    headerShown: false,
                    freezeOnBlur: false,
                    contentStyle: { backgroundColor: colors.background },
                  }}
                  screenLayout={({ children }) => (
                    <LooksInTurn>
                      <ScreenInTurn>{children}</ScreenInTurn>
                    </LooksInTurn>
                  )}
                >
                  <Stack.Screen name="(tabs)" />
                  <Stack.Screen name="profile-settings" />
                  <Stack.Screen name="(modals)" />
                  <Stack.Screen name="login" />
                  <Stack.Screen
                    name="theme-style"
                    options={{ presentation: 'transparentModal', animation: 'none' }}
                  />
                  {/* A finger that goes from side to side turns a page. */}
                  <Stack.Screen name="recipe-book" options={{ gestureEnabled: false }} />
                </Stack>
              </FeatureShowcaseProvider>
              <RecipeImportCapsule />
            </Layer>
          </BottomSheetModalProvider>
        </KeyboardProvider>
      </GestureHandlerRootView>
    </RecipeImportProvider>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
