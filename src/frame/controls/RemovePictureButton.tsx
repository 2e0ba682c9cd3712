import { Pressable, StyleSheet } from 'react-native'
import { useLanguage } from '../LanguageProvider'
import { useThemeColors } from '../theme/useThemeColors'
import { Icon } from './Icon'

interface RemovePictureButtonProps {
  /** Says more than "Delete: Image". */
  label?: string
  disabled?: boolean
  onPress: () => void
  testID?: string
}

/** The cross in the corner of a picture that was added to a form. */
export function RemovePictureButton({ label, disabled, onPress, testID }: RemovePictureButtonProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      accessibilityLabel={label ?? `${t('common.delete')}: ${t('record.image')}`}
      testID={testID}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={[styles.button, { backgroundColor: colors.surface }]}
    >
      <Icon name="close" size={16} color={colors.text} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
