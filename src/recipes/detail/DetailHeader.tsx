import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { BackButton } from '../../frame/controls/BackButton'
import { IconButton } from '../../frame/controls/IconButton'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'

interface DetailHeaderProps {
  onBack: () => void
  /** Absent while there is no recipe to do anything with. */
  recipeActions?: { addToPlan: () => void; shareButton: ReactNode; edit: () => void; remove: () => void }
}

export function DetailHeader({ onBack, recipeActions }: DetailHeaderProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <View style={styles.header}>
      <BackButton onPress={onBack} />
      <View style={styles.space} />
      {recipeActions && (
        <>
          <IconButton
            icon="event-available"
            label={t('recipePlan.title')}
            color={colors.primary}
            onPress={recipeActions.addToPlan}
          />
          {recipeActions.shareButton}
          <IconButton icon="edit" label={t('common.edit')} color={colors.icon} onPress={recipeActions.edit} />
          <IconButton
            icon="delete-outline"
            label={t('common.delete')}
            color={colors.danger}
            onPress={recipeActions.remove}
          />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingTop: 8 },
  space: { flex: 1 },
})
