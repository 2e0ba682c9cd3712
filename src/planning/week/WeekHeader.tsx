import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface WeekHeaderProps {
  title: string
  onTurn: (weeks: 1 | -1) => void
  onPressTitle: () => void
  /** Before the week. */
  left?: ReactNode
  /** After the week. */
  right?: ReactNode
}

/** The week's name between the ways to its neighbours. */
export function WeekHeader({ title, onTurn, onPressTitle, left, right }: WeekHeaderProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.header}>
      <View style={styles.side}>{left}</View>
      <View style={styles.week}>
        <IconButton
          icon="chevron-left"
          label={t('plan.lastWeek')}
          color={colors.icon}
          onPress={() => onTurn(-1)}
        />
        <Pressable
          role="button"
          accessibilityHint={t('plan.selectWeek')}
          onPress={onPressTitle}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <ThemeHeading numberOfLines={2} style={[styles.titleText, { color: colors.text }]}>
            {/* The week's first and last day stay on one line: a hyphen would end it, but for the word joiner. */}
            {title.replace(' - ', '\u00a0-\u2060\u00a0')}
          </ThemeHeading>
        </Pressable>
        <IconButton
          icon="chevron-right"
          label={t('plan.nextWeek')}
          color={colors.icon}
          onPress={() => onTurn(1)}
        />
      </View>
      <View style={styles.side}>{right}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  side: { width: 44, height: 44 },
  week: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  titleText: { fontSize: 17, lineHeight: 22, fontWeight: '700', textAlign: 'center' },
})
