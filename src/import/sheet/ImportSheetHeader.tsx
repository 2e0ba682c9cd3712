import { StyleSheet, View } from 'react-native'
import { Icon } from '../../frame/controls/Icon'
import { SoftButton } from '../../frame/controls/SoftButton'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { ImageSwap } from './useImageSwap'
import type { useSaveAll } from './useSaveAll'

interface ImportSheetHeaderProps {
  swap: ImageSwap
  saving: ReturnType<typeof useSaveAll>
}

export function ImportSheetHeader({ swap, saving }: ImportSheetHeaderProps) {
  const { t } = useLanguage()
  const { text, primary } = useThemeColors()
  if (swap.isOn) {
    return (
      <View style={styles.header}>
        <ThemedText aria-live="polite" numberOfLines={2} style={[styles.instruction, { color: text }]}>
          {swap.picked
            ? t('importSheet.swapPickSecond', swap.picked.result.name)
            : t('importSheet.swapPickFirst')}
        </ThemedText>
        <TextButton
          label={t('common.cancel')}
          tone="textSecondary"
          onPress={swap.end}
          testID="recipe-import-swap-images-toggle"
        />
      </View>
    )
  }
  return (
    <View style={styles.header}>
      <ThemeHeading role="heading" numberOfLines={1} style={[styles.title, { color: text }]}>
        {t('importSheet.title')}
      </ThemeHeading>
      {swap.isDone ? (
        <View style={styles.notice}>
          <Icon name="check-circle" size={16} color={primary} />
          <ThemedText role="status" style={[styles.noticeText, { color: primary }]}>
            {t('importSheet.swapDone')}
          </ThemedText>
        </View>
      ) : (
        swap.isPossible && (
          <SoftButton
            icon="swap-horiz"
            label={t('importSheet.swapImages')}
            onPress={swap.begin}
            testID="recipe-import-swap-images-toggle"
          />
        )
      )}
      <TextButton
        label={t('importSheet.saveAll')}
        disabled={!saving.canSave}
        isBusy={saving.isSaving}
        onPress={saving.saveAll}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { minHeight: 58, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  title: { flex: 1, fontSize: 17, lineHeight: 24, fontWeight: '700' },
  instruction: { flex: 1, fontSize: 15, lineHeight: 21, fontWeight: '600' },
  notice: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  noticeText: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
})
