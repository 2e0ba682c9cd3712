import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { inkOf } from '../theme/legible'
import { useTheme } from '../theme/ThemeProvider'

type IconProps = ComponentProps<typeof MaterialIcons>
export type IconName = IconProps['name']

/** A sign as dark as the letters beside it. To a screen reader it would be a letter: what it stands for is said by its control. */
export function Icon({ color, ...rest }: IconProps) {
  const { themeStyle } = useTheme()
  return <MaterialIcons aria-hidden {...rest} color={inkOf(themeStyle, color)} />
}
