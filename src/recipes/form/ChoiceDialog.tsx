import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { OverlayWindow } from '../../platform/OverlayWindow'

interface ChoiceDialogProps {
  visible: boolean
  title: string
  choices: readonly string[]
  /** The text of a choice, where it isn't shown as it is stored. */
  labelOf?: (choice: string) => string
  chosen: string
  onChoose: (choice: string) => void
  /** Offers to choose nothing, which is told as an empty text. */
  canClear?: boolean
  /** Said when there is nothing to choose from. */
  emptyText?: string
  onClose: () => void
}

/** One choice out of a few, on a card in the middle of the screen. */
export function ChoiceDialog({
  visible,
  title,
  choices,
  labelOf = choice => choice,
  chosen,
  onChoose,
  canClear = false,
  emptyText,
  onClose,
}: ChoiceDialogProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle } = useThemeStyles()

  function choose(choice: string) {
    haptics.selection()
    onChoose(choice)
    onClose()
  }

  return (
    <OverlayWindow visible={visible} fade onBackKey={onClose}>
      <View style={styles.screen}>
        <Pressable
          role="button"
          accessibilityLabel={t('common.cancel')}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        />
        <View role="dialog" style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
          <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
            {title}
          </ThemedText>
          <ScrollView role="radiogroup" style={styles.list} contentContainerStyle={styles.choices}>
            {choices.length === 0 && emptyText && (
              <ThemedText style={[styles.empty, { color: colors.textMuted }]}>{emptyText}</ThemedText>
            )}
            {choices.map(choice => {
              const isChosen = choice === chosen
              return (
                <Pressable
                  key={choice}
                  role="radio"
                  aria-checked={isChosen}
                  onPress={() => choose(choice)}
                  style={({ pressed }) => [
                    styles.choice,
                    pressed && { backgroundColor: colors.surfaceAlt },
                    isChosen && { backgroundColor: colors.primarySoft },
                  ]}
                >
                  <ThemedText
                    style={[
                      styles.label,
                      isChosen ? [styles.strong, { color: colors.primary }] : { color: colors.text },
                    ]}
                  >
                    {labelOf(choice)}
                  </ThemedText>
                  {isChosen && <MaterialIcons name="check" size={20} color={colors.primary} />}
                </Pressable>
              )
            })}
            {canClear && (
              <Pressable
                role="button"
                onPress={() => choose('')}
                style={({ pressed }) => [styles.choice, pressed && { backgroundColor: colors.surfaceAlt }]}
              >
                <ThemedText style={[styles.label, { color: colors.textMuted }]}>
                  {t('common.clear')}
                </ThemedText>
              </Pressable>
            )}
          </ScrollView>
        </View>
      </View>
    </OverlayWindow>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '72%',
    paddingTop: 18,
    borderRadius: 20,
    overflow: 'hidden',
  },
  title: { paddingHorizontal: 20, paddingBottom: 10, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  list: { flexGrow: 0, flexShrink: 1 },
  choices: { gap: 2, paddingHorizontal: 8, paddingBottom: 12 },
  choice: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
  },
  label: { flex: 1, fontSize: 15, lineHeight: 21 },
  strong: { fontWeight: '600' },
  empty: { paddingHorizontal: 12, paddingVertical: 12, fontSize: 14, lineHeight: 20 },
})
