import { Pressable, StyleSheet, View } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { useThemeStyles } from '../theme/themeStyles'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'
import { Sheet } from './Sheet'
import { ThemedText } from './ThemedText'

export type PictureSource = 'camera' | 'library'

interface PictureSourceSheetProps {
  visible: boolean
  onClose: () => void
  /** The sheet stays until its owner hides it. */
  onChoose: (source: PictureSource) => void
}

const SOURCES = [
  { source: 'camera', icon: 'photo-camera', title: 'record.takePhoto', hint: 'record.takePhotoDesc' },
  {
    source: 'library',
    icon: 'photo-library',
    title: 'record.pickFromLibrary',
    hint: 'record.pickFromLibraryDesc',
  },
] as const

/** Asks where a new picture is to come from; stands above any sheet that is open. */
export function PictureSourceSheet({ visible, onClose, onChoose }: PictureSourceSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle, buttonStyle } = useThemeStyles()
  return (
    <Sheet
      visible={visible}
      label={t('record.addImage')}
      onClose={onClose}
      handle={false}
      contentDrags={false}
    >
      <View style={styles.content}>
        {SOURCES.map(({ source, icon, title, hint }) => (
          <Pressable
            key={source}
            role="button"
            onPress={() => onChoose(source)}
            style={({ pressed }) => [
              styles.row,
              { backgroundColor: pressed ? colors.surfaceMuted : colors.surfaceAlt },
              cardStyle,
            ]}
          >
            <View style={[styles.badge, { backgroundColor: colors.card }]}>
              <Icon name={icon} size={22} color={colors.primary} />
            </View>
            <View style={styles.texts}>
              <ThemedText style={[styles.title, { color: colors.text }]}>{t(title)}</ThemedText>
              <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>{t(hint)}</ThemedText>
            </View>
            <Icon name="chevron-right" size={22} color={colors.textMuted} />
          </Pressable>
        ))}
        <Pressable
          role="button"
          onPress={onClose}
          style={({ pressed }) => [
            styles.cancel,
            { backgroundColor: pressed ? colors.surfaceMuted : colors.surfaceAlt },
            buttonStyle,
          ]}
        >
          <ThemedText style={[styles.title, { color: colors.text }]}>{t('common.cancel')}</ThemedText>
        </Pressable>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 10, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  badge: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  hint: { fontSize: 13, lineHeight: 18 },
  cancel: { minHeight: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
})
