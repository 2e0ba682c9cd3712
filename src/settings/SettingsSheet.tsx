import { createContext, type ReactNode, use, useId, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Sheet, type SheetProps } from '../frame/controls/Sheet'
import { SheetHeader } from '../frame/controls/SheetHeader'
import { SheetScrollView } from '../frame/controls/SheetParts'
import { TitleBar } from '../frame/controls/TitleBar'

const OpenSheet = createContext<{ openId: string | null; change: (openId: string | null) => void } | null>(
  null,
)

/** Around the page: of all the sheets in it one is open at a time. */
export function SettingsSheets({ children }: { children: ReactNode }) {
  const [openId, change] = useState<string | null>(null)
  return <OpenSheet value={{ openId, change }}>{children}</OpenSheet>
}

export type SettingsSheetState = ReturnType<typeof useSettingsSheet>

/** A sheet of the settings page. Opening it closes the one that is open. */
export function useSettingsSheet() {
  const id = useId()
  const sheets = use(OpenSheet)
  if (!sheets) throw new Error('useSettingsSheet must be used within SettingsSheets')
  const { openId, change } = sheets
  return { isOpen: openId === id, open: () => change(id), close: () => change(null) }
}

interface SettingsSheetProps
  extends Omit<SheetProps, 'visible' | 'label' | 'onClose' | 'height' | 'maxHeight'> {
  sheet: SettingsSheetState
  title: string
  /** Without it, only screen readers hear the title. */
  hasTitleBar?: boolean
  /** At the right of the title. */
  action?: ReactNode
  /** At the right of the title stands a cross that closes the sheet. */
  hasCloseButton?: boolean
  /** Of the height that the phone's edges leave free; as high as its content without one. */
  share?: number
  /** Turn off for content that brings a list of its own; it then keeps itself clear of the sheet's edges. */
  scrolls?: boolean
  contentStyle?: StyleProp<ViewStyle>
}

/**
 * What a row of the settings opens. Its content is drawn outside of the page, so hooks that ask for the page's
 * focus or navigation belong into the row; language, theme, account and data are there as anywhere.
 */
export function SettingsSheet({
  sheet,
  title,
  hasTitleBar = true,
  action,
  hasCloseButton = false,
  share,
  scrolls = true,
  contentStyle,
  children,
  ...rest
}: SettingsSheetProps) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const free = Math.max(0, window.height - insets.top - insets.bottom)
  const highest = Math.round(free * 0.92)
  return (
    <Sheet
      stackBehavior="replace"
      bottomSafeArea={false}
      {...rest}
      visible={sheet.isOpen}
      label={title}
      onClose={sheet.close}
      height={share && Math.round(free * share)}
      maxHeight={highest}
    >
      {hasTitleBar &&
        (hasCloseButton ? <SheetHeader title={title} /> : <TitleBar title={title} right={action} />)}
      {scrolls ? (
        <SheetScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={share ? styles.filling : { maxHeight: highest - ABOVE_CONTENT }}
          // Flat, as the list of a sheet takes no more than two styles.
          contentContainerStyle={StyleSheet.flatten([
            styles.content,
            { paddingBottom: Math.max(24, insets.bottom + 12) },
            contentStyle,
          ])}
        >
          {children}
        </SheetScrollView>
      ) : (
        <View style={[styles.filling, contentStyle]}>{children}</View>
      )}
    </Sheet>
  )
}

/** The handle and the title. */
const ABOVE_CONTENT = 24 + 58

const styles = StyleSheet.create({
  filling: { flex: 1 },
  content: { paddingHorizontal: 16 },
})
