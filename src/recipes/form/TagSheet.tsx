import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { IconButton } from '../../frame/controls/IconButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeStyles } from '../../frame/theme/themeStyles'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { subscribeBackKey } from '../../platform/backKey'
import { KeyboardAvoidingView } from '../../platform/keyboard'
import type { ChangeForm } from './useRecipeForm'
import { useTagChoice } from './useTagChoice'

const MOTION = { duration: 200, easing: Easing.bezier(0.4, 0, 0.2, 1) }
const LONGEST_TAG = 10

interface TagSheetProps {
  selectedTags: string[]
  onChange: ChangeForm
  /** The sheet has sunk out of sight. */
  onClosed: () => void
}

/** All of the user's tags, to choose from for the recipe, to add to and to delete. */
export function TagSheet({ selectedTags, onChange, onClosed }: TagSheetProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { cardStyle, buttonStyle } = useThemeStyles()
  const insets = useSafeAreaInsets()
  const { tags, newTag, setNewTag, handleSelectTag, handleAddTag, handleDeleteTag } = useTagChoice(onChange)
  const { isClosing, close, overlayMotion, sheetMotion } = useSheetMotion(onClosed)
  const grid = useRef<ScrollView>(null)

  const isTyping = newTag !== null
  // Another tag moves the field, too.
  useEffect(() => {
    if (!isTyping) return
    const timer = setTimeout(() => grid.current?.scrollToEnd(), 120)
    return () => clearTimeout(timer)
  }, [isTyping, tags.length])

  return (
    <View aria-modal style={[styles.layer, isClosing && styles.leaving]}>
      <Animated.View style={[styles.fill, { backgroundColor: colors.overlay }, overlayMotion]}>
        <Pressable
          role="button"
          accessibilityLabel={t('common.cancel')}
          onPress={close}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <KeyboardAvoidingView behavior="height" style={styles.aboveKeyboard}>
        <Animated.View
          role="dialog"
          style={[
            styles.sheet,
            { backgroundColor: colors.surface, paddingBottom: Math.max(insets.bottom, 16) },
            cardStyle,
            styles.atBottomEdge,
            sheetMotion,
          ]}
        >
          <View style={styles.titleRow}>
            <ThemedText role="heading" style={[styles.title, { color: colors.text }]}>
              {t('recipes.tags')}
            </ThemedText>
            <Pressable
              role="button"
              onPress={close}
              style={({ pressed }) => [
                styles.confirm,
                { backgroundColor: colors.primary },
                buttonStyle,
                pressed && styles.pressed,
              ]}
            >
              <ThemedText style={[styles.text, styles.strong, { color: colors.onPrimary }]}>
                {t('common.confirm')}
              </ThemedText>
            </Pressable>
          </View>
          <ScrollView
            ref={grid}
            keyboardShouldPersistTaps="handled"
            style={styles.scroll}
            contentContainerStyle={styles.grid}
          >
            {tags.map(tag => (
              <TagChip
                key={tag}
                tag={tag}
                isSelected={selectedTags.includes(tag)}
                onToggle={() => handleSelectTag(tag)}
                onDelete={() => handleDeleteTag(tag)}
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
        </Animated.View>
      </KeyboardAvoidingView>
    </View>
  )
}

/** Rises at once; sinks when it is closed, by the back key as well. */
function useSheetMotion(onClosed: () => void) {
  const [isClosing, setIsClosing] = useState(false)
  const shown = useSharedValue(0)
  const tellClosed = useEffectEvent(onClosed)
  useEffect(() => {
    shown.set(withTiming(isClosing ? 0 : 1, MOTION))
    if (!isClosing) return
    const timer = setTimeout(tellClosed, MOTION.duration)
    return () => clearTimeout(timer)
  }, [isClosing, shown])
  useEffect(
    () =>
      subscribeBackKey(() => {
        setIsClosing(true)
        return true
      }),
    [],
  )
  const overlayMotion = useAnimatedStyle(() => ({ opacity: shown.get() }))
  const sheetMotion = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: 100 * (1 - shown.get()) }],
  }))
  return { isClosing, close: () => setIsClosing(true), overlayMotion, sheetMotion }
}

interface TagChipProps {
  tag: string
  isSelected: boolean
  onToggle: () => void
  onDelete: () => void
}

function TagChip({ tag, isSelected, onToggle, onDelete }: TagChipProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { chipStyle } = useThemeStyles()
  const color = isSelected ? colors.onPrimary : colors.text
  return (
    <View
      style={[
        styles.chip,
        { backgroundColor: isSelected ? colors.primary : colors.surfaceAlt, borderColor: colors.border },
        chipStyle,
      ]}
    >
      <Pressable role="checkbox" aria-checked={isSelected} onPress={onToggle} style={styles.name}>
        <ThemedText numberOfLines={1} style={[styles.text, { color }]}>
          {tag}
        </ThemedText>
      </Pressable>
      <Pressable
        role="button"
        accessibilityLabel={`${t('settings.deleteTag')}: ${tag}`}
        onPress={onDelete}
        style={styles.delete}
      >
        <MaterialIcons name="close" size={16} color={isSelected ? colors.onPrimary : colors.icon} />
      </Pressable>
    </View>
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
      <MaterialIcons name="add" size={18} color={colors.primary} />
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
        style={styles.delete}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1 },
  leaving: { pointerEvents: 'none' },
  fill: StyleSheet.absoluteFill,
  aboveKeyboard: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: { maxHeight: '70%', borderTopLeftRadius: 20, borderTopRightRadius: 20, paddingTop: 16 },
  atBottomEdge: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0, borderBottomWidth: 0 },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '700' },
  confirm: { minHeight: 40, justifyContent: 'center', paddingHorizontal: 18, borderRadius: 20 },
  pressed: { opacity: 0.8 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16 },
  chip: {
    minHeight: 40,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 20,
  },
  add: { gap: 4, paddingHorizontal: 14, borderStyle: 'dashed' },
  name: { flexShrink: 1, minHeight: 38, justifyContent: 'center', paddingLeft: 14 },
  text: { fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '600' },
  delete: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
  input: { width: 150, paddingLeft: 14, fontSize: 14 },
})
