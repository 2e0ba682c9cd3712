/*
 * Lays the cover picture and the recipe's name side by side in one row. Both are controlled: the
 * values come from the form, and each edit goes back through onChange under its own key.
 */
import { Keyboard, StyleSheet, View } from 'react-native'
import { useFieldBox } from '../../frame/controls/FormField'
import { useLanguage } from '../../frame/LanguageProvider'
import ImageUploader from '../ImageUploader'
import { FormTextInput } from './FormParts'
import { COVER, type RecipeFormValues } from './formValues'
import type { ChangeForm } from './useRecipeForm'

/**
 * Deleting the picture sets mainImage to undefined, not to an empty text.
 */
interface CoverAndNameProps extends Pick<RecipeFormValues, 'mainImage' | 'name'> {
  onChange: ChangeForm
}

/**
 * In the name, a run of white space that holds a line break becomes one space, and other runs stay
 * as typed: "Plum", space, line break, "cake" turns into "Plum cake", while two plain spaces
 * between words are kept. This also covers pasted text.
 */
export function CoverAndName({ mainImage, name, onChange }: CoverAndNameProps) {
  const { t } = useLanguage()
  const box = useFieldBox()
  return (
    <View style={styles.row}>
      <View style={[styles.half, styles.picture]}>
        <ImageUploader
          place={COVER}
          imageUri={mainImage}
          onImageSelected={uri => onChange({ mainImage: uri })}
          onImageDeleted={() => onChange({ mainImage: undefined })}
          onBeforeOpenSourcePicker={Keyboard.dismiss}
          style={box}
        />
      </View>
      <View style={styles.half}>
        <FormTextInput
          multiline
          value={name}
          // A name is one line, however many it takes on the screen.
          onChangeText={text =>
            onChange({ name: text.replace(/\s+/g, space => (space.includes('\n') ? ' ' : space)) })
          }
          placeholder={t('recipes.titlePlaceholder')}
          accessibilityLabel={t('recipes.titlePlaceholder')}
          style={[styles.name, !!name && styles.filled]}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1, minWidth: 0 },
  // On a tablet half of the row would fill the screen.
  picture: { maxWidth: 240 },
  name: { height: 'auto', flexGrow: 1, fontSize: 17, lineHeight: 23 },
  filled: { fontWeight: '700' },
})
