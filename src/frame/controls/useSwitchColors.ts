import { useTheme } from '../theme/ThemeProvider'
import { useThemeColors } from '../theme/useThemeColors'
import type { SlimSwitchProps } from './SlimSwitch'

/** The colours of a switch. Some styles have dark borders: off, it would look as if it were on. */
export function useSwitchColors(): Pick<SlimSwitchProps, 'trackColor' | 'thumbColor'> {
  const { primary, onPrimary, borderStrong } = useThemeColors()
  const { themeStyle, colorScheme } = useTheme()
  const off = themeStyle === 'illustrated' || colorScheme === 'dark' ? borderStrong : '#D8D4CE'
  return { trackColor: { true: primary, false: off }, thumbColor: onPrimary }
}
