import { Stack } from 'expo-router'
import { useWindowDimensions } from 'react-native'
import { OpeningShield } from '../frame/controls/OpeningShield'
import { backSwipeArea, goesBack } from '../frame/formGesture'
import { useThemeColors } from '../frame/theme/useThemeColors'
import { SwipeSurface } from '../platform/SwipeSurface'
import { ScreenInTurn } from './ScreenInTurn'

/** The screens that open over the tabs. A swipe to the right leaves them. */
export function ModalLayout() {
  const colors = useThemeColors()
  const { width } = useWindowDimensions()
  return (
    <Stack
      screenOptions={({ route }) => ({
        headerShown: false,
        gestureEnabled: true,
        fullScreenGestureEnabled: true,
        gestureResponseDistance: backSwipeArea(route.name),
        contentStyle: { backgroundColor: colors.background },
      })}
      // Android's stack knows no back swipe of its own, so the screens' gesture options are carried out here.
      screenLayout={({ options, navigation, children }) => (
        <SwipeSurface
          enabled={options.gestureEnabled !== false}
          startsWithin={options.gestureResponseDistance?.end}
          onSwipe={swipe => {
            if (goesBack(swipe, width) && navigation.canGoBack()) navigation.goBack()
          }}
        >
          <ScreenInTurn>{children}</ScreenInTurn>
          <OpeningShield />
        </SwipeSurface>
      )}
    />
  )
}
