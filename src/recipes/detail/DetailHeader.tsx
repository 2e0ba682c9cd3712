import { MaterialIcons } from '@expo/vector-icons'
import type { ComponentProps } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface DetailHeaderProps {
  onBack: () => void
  onAddToPlan: () => void
  onEdit: () => void
  onDelete: () => void
}

export function DetailHeader({ onBack, onAddToPlan, onEdit, onDelete }: DetailHeaderProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.header}>
      <HeaderButton
        icon="arrow-back"
        label={t('common.back')}
        color={colors.text}
        onPress={onBack}
        style={{ backgroundColor: colors.surface, borderColor: colors.border, borderWidth: 1 }}
      />
      <View style={styles.space} />
      <HeaderButton
        icon="event-available"
        label={t('recipePlan.title')}
        color={colors.primary}
        onPress={onAddToPlan}
      />
      <HeaderButton icon="edit" label={t('common.edit')} color={colors.icon} onPress={onEdit} />
      <HeaderButton
        icon="delete-outline"
        label={t('common.delete')}
        color={colors.danger}
        onPress={onDelete}
      />
    </View>
  )
}

interface HeaderButtonProps {
  icon: ComponentProps<typeof MaterialIcons>['name']
  label: string
  color: string
  onPress: () => void
  style?: object
}

function HeaderButton({ icon, label, color, onPress, style }: HeaderButtonProps) {
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
    >
      <MaterialIcons name={icon} size={22} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingVertical: 8 },
  space: { flex: 1 },
  button: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
