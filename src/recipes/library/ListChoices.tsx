/*
 * Offers one choice out of several for a list, either as a column at its side or as a row of chips
 * above it. Both take the same choices and leave the state to the caller: a tap reports the value,
 * and the mark follows once chosen changes. The column widens with the system's letter size, while
 * the row passes its measurements to useChosenChip, which places it. Extra children and the spoken
 * texts are used by the column only.
 */
import type { ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useChosenChip } from '../../frame/controls/useChosenChip'
import { useThemeColors } from '../../frame/theme/useThemeColors'

export interface ListChoice {
  /**
   * Identifies the choice: it is the React key, what chosen is compared with and what onChoose
   * reports. It has to be unique within the list, whereas the label is only shown.
   */
  value: string
  label: string
  /** Says more than the label to those who can't see the list. */
  spoken?: string
}

interface ListChoicesProps {
  choices: ListChoice[]
  /**
   * While undefined, no entry is marked, since every value is a string.
   */
  chosen: string | undefined
  onChoose: (value: string) => void
  /** At the end of the sidebar. */
  children?: ReactNode
}

/**
 * Counted in the sidebar's width and used again as its left padding, so a change here moves the
 * entries without making them narrower.
 */
const FROM_EDGE = 16

/** What a list can show, beside it. */
export function ChoiceSidebar({ choices, chosen, onChoose, children }: ListChoicesProps) {
  const colors = useThemeColors()
  // The scale is held between 1 and 1.3 for the width below. At 1 the sidebar is 16 + 78 = 94
  // wide, and smaller letters don't make it narrower; at 2 it stops at 16 + 78 * 1.3 = 117.4.
  // Longer labels then wrap, and are cut after two lines.
  const { fontScale } = useWindowDimensions()
  // Large letters need room for their longest words, and the list beside them needs the rest.
  const width = FROM_EDGE + 78 * Math.min(Math.max(fontScale, 1), 1.3)
  return (
    <View style={{ width }}>
      <SoftEdge />
      <ScrollView
        role="radiogroup"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.sidebarContent}
      >
        {choices.map(({ value, label, spoken }) => {
          const isChosen = value === chosen
          return (
            <Pressable
              key={value}
              role="radio"
              accessibilityLabel={spoken}
              aria-checked={isChosen}
              onPress={() => onChoose(value)}
              style={[
                styles.entry,
                isChosen && { borderColor: colors.primary, backgroundColor: colors.primarySoft },
              ]}
            >
              <ThemedText
                numberOfLines={2}
                style={[
                  styles.entryText,
                  isChosen ? [styles.strong, { color: colors.text }] : { color: colors.textSecondary },
                ]}
              >
                {label}
              </ThemedText>
            </Pressable>
          )
        })}
        {children}
      </ScrollView>
    </View>
  )
}

/** What a list can show, above it. The row opens with the chosen one in the middle. */
export function ChoiceChips({ choices, chosen, onChoose }: ListChoicesProps) {
  // The hook needs both measurements, the row's own through placeRow and each chip's through
  // placeChip, filed under the same value that chosen holds. A chip without its onLayout couldn't
  // be brought to the middle.
  const { row, placeRow, placeChip } = useChosenChip(chosen)
  return (
    <ScrollView
      ref={row}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      onLayout={placeRow}
      style={styles.chipRow}
      contentContainerStyle={styles.chips}
    >
      {choices.map(({ value, label }) => (
        <ChoiceChip
          key={value}
          role="radio"
          inRow
          label={label}
          isChosen={value === chosen}
          onLayout={event => placeChip(value, event)}
          onPress={() => onChoose(value)}
        />
      ))}
    </ScrollView>
  )
}

/**
 * The transparent border holds the room that the coloured one takes when an entry is chosen, so
 * nothing jumps on a tap.
 */
const styles = StyleSheet.create({
  strong: { fontWeight: '700' },
  sidebarContent: { gap: 4, paddingLeft: FROM_EDGE, paddingTop: SOFT_EDGE, paddingBottom: 24 },
  entry: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 4,
    paddingVertical: 6,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  entryText: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  chipRow: { flexGrow: 0 },
  chips: { gap: 8, paddingHorizontal: 16, paddingTop: 12 },
})
