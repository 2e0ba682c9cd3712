import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipeImportInput } from '../importInput'

interface ImportHeadProps {
  /** Before the title. */
  sign: ReactNode
  title: string
  input: RecipeImportInput
  /** Takes what was handed over back into the form. */
  onEdit?: () => void
  onDismiss: () => void
}

/** Heads an import that has no recipe yet: how it stands, and what was handed over, to tell it from others. */
export function ImportHead({ sign, title, input, onEdit, onDismiss }: ImportHeadProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const source =
    input.kind === 'link'
      ? input.url.replace(/^https?:\/\/(www\.)?/, '')
      : input.text || t('importSheet.photos', input.images.length)
  return (
    <View style={styles.head}>
      {sign}
      <ThemedText role="status" style={[styles.title, { color: colors.text }]}>
        {title}
      </ThemedText>
      <ThemedText numberOfLines={1} style={[styles.source, { color: colors.textMuted }]}>
        {source}
      </ThemedText>
      {onEdit && (
        <IconButton
          icon="edit"
          label={`${t('common.edit')}: ${source}`}
          color={colors.icon}
          onPress={onEdit}
          style={styles.edit}
        />
      )}
      <IconButton
        icon="close"
        label={`${t('common.delete')}: ${source}`}
        color={colors.icon}
        onPress={onDismiss}
        style={styles.close}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
  source: { flex: 1, fontSize: 13, lineHeight: 18 },
  edit: { marginRight: -8 },
  close: { marginRight: -10 },
})
