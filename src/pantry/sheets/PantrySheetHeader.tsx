import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemeHeading } from '../../frame/controls/ThemeHeading'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface PantrySheetHeaderProps {
  title: string
  isBusy?: boolean
  onClose: () => void
}

/** A title in the middle and a cross at its right. */
export function PantrySheetHeader({ title, isBusy = false, onClose }: PantrySheetHeaderProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.header}>
      <ThemeHeading role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
        {title}
      </ThemeHeading>
      <IconButton
        icon="close"
        label={t('common.cancel')}
        color={colors.icon}
        disabled={isBusy}
        onPress={onClose}
        style={[styles.close, { backgroundColor: colors.surfaceAlt }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 66 },
  title: { fontSize: 18, lineHeight: 25, fontWeight: '700', textAlign: 'center' },
  close: { position: 'absolute', right: 16, top: 5 },
})
