import { useEffect, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { BottomPanel } from '../../frame/controls/BottomPanel'
import { ChoiceChip } from '../../frame/controls/ChoiceChip'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { SOFT_EDGE, SoftEdge } from '../../frame/controls/SoftEdge'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { TitleBar } from '../../frame/controls/TitleBar'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { ChangeForm } from './useRecipeForm'
import { useTagChoice } from './useTagChoice'

const LONGEST_TAG = 10

interface TagChoiceProps {
  selectedTags: string[]
  onChange: ChangeForm
  onClose: () => void
}

/** All of the user's tags, to choose from for the recipe, to add to and to delete. */
export function TagSheet({ visible, ...choice }: TagChoiceProps & { visible: boolean }) {
  const { t } = useLanguage()
  const insets = useSafeAreaInsets()
  return (
    <BottomPanel
      visible={visible}
      onClose={choice.onClose}
      label={t('recipes.tags')}
      style={{ maxHeight: '70%', paddingBottom: Math.max(insets.bottom, 16) }}
    >
      <TagChoice {...choice} />
    </BottomPanel>
  )
}

function TagChoice({ selectedTags, onChange, onClose }: TagChoiceProps) {
  const { t } = useLanguage()
  const { tags, newTag, setNewTag, handleSelectTag, handleAddTag, handleConfirm, handleDeleteTag } =
    useTagChoice(onChange)
  const grid = useRef<ScrollView>(null)

  const isTyping = newTag !== null
  // Another tag moves the field, too.
  useEffect(() => {
    if (!isTyping) return
    const timer = setTimeout(() => grid.current?.scrollToEnd(), 120)
    return () => clearTimeout(timer)
  }, [isTyping, tags.length])

  return (
    <>
      <TitleBar
        title={t('recipes.tags')}
        right={<TextButton label={t('common.confirm')} onPress={() => void handleConfirm(onClose)} />}
      />
      <SoftEdge onSheet />
      <ScrollView
        ref={grid}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.grid}
      >
        {tags.map(tag => (
          <ChoiceChip
            key={tag}
            role="checkbox"
            label={recipeLabel(t, tag)}
            isChosen={selectedTags.includes(tag)}
            onPress={() => handleSelectTag(tag)}
            deletion={{
              label: `${t('settings.deleteTag')}: ${recipeLabel(t, tag)}`,
              onPress: () => handleDeleteTag(tag),
            }}
          />
        ))}
        {isTyping ? (
          <NewTagField
            text={newTag}
            onType={setNewTag}
            onSubmit={handleAddTag}
            onLeave={() => !newTag.trim() && setNewTag(null)}
          />
        ) : (
          <AddTagChip onPress={() => setNewTag('')} />
        )}
      </ScrollView>
    </>
  )
}

function AddTagChip({ onPress }: { onPress: () => void }) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('common.add')}
      onPress={onPress}
      style={[styles.chip, styles.add, { borderColor: colors.borderStrong }, chipStyle]}
    >
      <Icon name="add" size={18} color={colors.primary} />
      <ThemedText style={[styles.text, { color: colors.primary }]}>{t('common.add')}</ThemedText>
    </Pressable>
  )
}

interface NewTagFieldProps {
  text: string
  onType: (text: string) => void
  onSubmit: () => void
  onLeave: () => void
}

function NewTagField({ text, onType, onSubmit, onLeave }: NewTagFieldProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  return (
    <View style={[styles.chip, { borderColor: colors.primary }, chipStyle]}>
      <AppTextInput
        autoFocus
        maxLength={LONGEST_TAG}
        value={text}
        onChangeText={onType}
        onSubmitEditing={onSubmit}
        onBlur={onLeave}
        submitBehavior="submit"
        returnKeyType="done"
        placeholder={t('settings.enterTagName')}
        placeholderTextColor={colors.textMuted}
        accessibilityLabel={t('settings.enterTagName')}
        style={[styles.input, { color: colors.text }]}
      />
      <IconButton
        icon="check"
        color={colors.primary}
        label={t('common.add')}
        onPress={onSubmit}
        style={styles.submit}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16, paddingTop: SOFT_EDGE },
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 20,
  },
  add: { gap: 4, paddingHorizontal: 14, borderStyle: 'dashed' },
  text: { fontSize: 14, lineHeight: 20 },
  submit: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
  input: { width: 150, paddingLeft: 14, fontSize: 14 },
})
