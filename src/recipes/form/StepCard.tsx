/*
 * One step of the recipe: its number, description and optional picture. Edits go out through
 * onChange as row changes bound to the step's id, never to its position. Without a picture, a
 * small uploader sits in the header; once there is one, a larger uploader below the text shows it.
 * While sorting, the header holds just the label and a drag handle, the description can't be
 * edited and the picture doesn't react to touch, so a drag can't change the step's content.
 */
import type { Ref } from 'react'
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Card } from '../../frame/controls/Card'
import { RowHandle } from '../../frame/controls/SortableRows'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import ImageUploader from '../ImageUploader'
import { RemoveRowButton } from './FormParts'
import { type ChangeRows, withChangedRow, withoutRow } from './formRows'
import type { RecipeFormStep } from './formValues'

interface StepCardProps {
  step: RecipeFormStep
  /**
   * The number as shown in the label and read out. It isn't used to find the step.
   */
  number: number
  /** The card is dragged to another place instead of being written in. */
  isSorting: boolean
  /**
   * Lets the parent focus the description.
   */
  descriptionRef?: Ref<TextInput>
  onChange: ChangeRows<RecipeFormStep>
}

export function StepCard({ step, number, isSorting, descriptionRef, onChange }: StepCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // An empty image text means no picture, and deleting one stores ''. The double negation further
  // down keeps that empty text from becoming a child of the card.
  const { id, description, image } = step
  // Names only the fields that change. Bound to the id, it still reaches the right step after the
  // order has changed.
  const change = (changes: Partial<RecipeFormStep>) => onChange(withChangedRow(id, changes))
  // Shared by both uploaders, of which at most one is rendered, so a picture has the same place
  // and 4:3 shape whether it is being added or replaced.
  const pictureSlot = {
    place: id,
    aspectRatio: [4, 3] as [number, number],
    // Storing the address makes image non-empty, which moves the uploader from the header to below
    // the text.
    onImageSelected: (uri: string) => change({ image: uri }),
    onBeforeOpenSourcePicker: Keyboard.dismiss,
  }
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <StepLabel number={number} />
        {isSorting ? (
          <RowHandle label={t('recipes.adjustStepOrder')} style={styles.handle} />
        ) : (
          <>
            {!image && (
              <ImageUploader
                {...pictureSlot}
                placeholderIconSize={24}
                placeholderIconColor={colors.primary}
                style={styles.addPicture}
              />
            )}
            <RemoveRowButton row={t('recipes.stepLabel', number)} onPress={() => onChange(withoutRow(id))} />
          </>
        )}
      </View>
      <AppTextInput
        ref={descriptionRef}
        multiline
        editable={!isSorting}
        value={description}
        onChangeText={text => change({ description: text })}
        placeholder={t('recipes.stepDescriptionPlaceholder')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('recipes.stepLabel', number)}
        style={[styles.description, { color: colors.text }, !!description && styles.filled]}
      />
      {!!image && (
        <View style={isSorting && styles.untouchable}>
          <ImageUploader
            {...pictureSlot}
            imageUri={image}
            onImageDeleted={() => change({ image: '' })}
            deleteIconSize={18}
            deleteIconColor={colors.primary}
            style={styles.picture}
          />
        </View>
      )}
    </Card>
  )
}

/**
 * Illustrated themes show the bare number on a tilted disc. The disc is then a single accessible
 * element with the full label, so a screen reader gets the same words as in the other themes.
 */
function StepLabel({ number }: { number: number }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { illustrated } = useThemeStyles()
  const label = t('recipes.stepLabel', number)
  return (
    <View style={styles.label}>
      {illustrated ? (
        <View
          accessible
          accessibilityLabel={label}
          style={[styles.sticker, { backgroundColor: colors.primarySoft, borderColor: colors.primary }]}
        >
          <ThemedText style={[styles.labelText, { color: colors.primary }]}>{number}</ThemedText>
        </View>
      ) : (
        <ThemedText style={[styles.labelText, { color: colors.primary }]}>{label}</ThemedText>
      )}
    </View>
  )
}

/**
 * The sticker's radius of 14 is half its side of 28, which makes it a circle. The untouchable
 * style is put on a view around the uploader, so it covers the delete button inside as well.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 6, paddingBottom: 12 },
  header: { minHeight: 44, flexDirection: 'row', alignItems: 'center', marginRight: -10 },
  label: { flex: 1, alignItems: 'flex-start' },
  labelText: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
  sticker: {
    width: 28,
    height: 28,
    borderWidth: 1,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    transform: [{ rotate: '-4deg' }],
  },
  handle: { width: 64, paddingRight: 9, alignItems: 'flex-end' },
  addPicture: { height: 42 },
  description: { fontSize: 15, lineHeight: 23 },
  filled: { fontWeight: '600' },
  picture: { width: 176, marginTop: 4, borderRadius: 14 },
  untouchable: { pointerEvents: 'none' },
})
