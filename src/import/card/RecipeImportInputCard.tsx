import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '../../frame/controls/AppTextInput'
import { Card } from '../../frame/controls/Card'
import { useFieldBox } from '../../frame/controls/FormField'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { TabSwitch } from '../../frame/controls/TabSwitch'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { keepPastedLines } from '../../platform/copiedText'
import { type ImportImage, LONGEST_IMPORT_TEXT } from '../importInput'
import { ImportPhotos } from './ImportPhotos'
import { handOverDraft, type ImportDraft, type ImportMode } from './importDraft'

interface RecipeImportInputCardProps extends Pick<ImportDraft, 'mode' | 'linkUrl' | 'manualText' | 'images'> {
  onModeChange: (mode: ImportMode) => void
  /** Of the field in view, like `onInputBlur`. */
  onInputText: (text: string) => void
  onInputBlur: (mode: ImportMode) => void
  onImagesChange: (update: (images: ImportImage[]) => ImportImage[]) => void
  onSubmit: () => void
  /** Around the button that starts the import. */
  importButtonRef: RefObject<View | null>
}

/** Takes a link, a text or photos that a recipe is to be read from. Its owner keeps what is entered. */
export function RecipeImportInputCard({
  mode,
  linkUrl,
  manualText,
  images,
  onModeChange,
  onInputText,
  onInputBlur,
  onImagesChange,
  onSubmit,
  importButtonRef,
}: RecipeImportInputCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const box = useFieldBox({ onCard: true })
  const isReady = !!handOverDraft({ mode, linkUrl, linkShareText: '', manualText, images }).input
  const field = {
    onChangeText: onInputText,
    onBlur: () => onInputBlur(mode),
    placeholderTextColor: colors.textMuted,
  }
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={[styles.disc, { backgroundColor: colors.primarySoft }]}>
          <Icon name="auto-awesome" size={20} color={colors.primary} />
        </View>
        <View style={styles.titles}>
          <SectionHeading>{t('recipes.aiImportTitle')}</SectionHeading>
          <ThemedText style={[styles.hint, { color: colors.textSecondary }]}>
            {t('recipes.aiImportDesc')}
          </ThemedText>
        </View>
      </View>
      <TabSwitch
        tabs={[
          { tab: 'link', label: t('recipes.importLinkTab') },
          { tab: 'manual', label: t('recipes.importManualTab') },
        ]}
        shown={mode}
        onChoose={onModeChange}
        testID="import-mode-switch"
        tabTestID="import-tab-"
      />
      {mode === 'link' ? (
        <View style={[box, styles.linkBox]}>
          <Icon name="link" size={20} color={colors.icon} />
          {!linkUrl && <LinkPlaceholder />}
          <AppTextInput
            {...field}
            ref={keepPastedLines(onInputText)}
            value={linkUrl}
            accessibilityLabel={t('recipes.importUrlPlaceholder')}
            keyboardType="url"
            autoCapitalize="none"
            autoCorrect={false}
            testID="import-link-input"
            style={[styles.link, { color: colors.text }]}
          />
        </View>
      ) : (
        <>
          <View style={styles.textAndCount}>
            <AppTextInput
              {...field}
              multiline
              value={manualText}
              placeholder={t('recipes.importManualPlaceholder')}
              accessibilityLabel={t('recipes.importManualPlaceholder')}
              testID="import-manual-input"
              style={[box, styles.text, { color: colors.text }]}
            />
            <TextCount length={manualText.length} />
          </View>
          <ImportPhotos images={images} onChange={onImagesChange} />
        </>
      )}
      <View ref={importButtonRef} collapsable={false}>
        <MainButton
          icon="auto-awesome"
          label={t('recipes.importStart')}
          disabled={!isReady}
          onPress={onSubmit}
          testID="import-submit"
        />
      </View>
    </Card>
  )
}

const MAY_BREAK = '\u200B'

/** Names the sites on two lines, where the field's own placeholder would be cut. */
function LinkPlaceholder() {
  const { t } = useLanguage()
  const { textMuted } = useThemeColors()
  return (
    <ThemedText aria-hidden style={[styles.linkPlaceholder, { color: textMuted }]}>
      {t('recipes.importUrlPlaceholder').replaceAll('/', `/${MAY_BREAK}`)}
    </ThemedText>
  )
}

/** A pasted text stays whole however long it is; this says why it can't be imported, and what to do. */
function TextCount({ length }: { length: number }) {
  const { t } = useLanguage()
  const { danger, textMuted } = useThemeColors()
  const isTooLong = length > LONGEST_IMPORT_TEXT
  const color = isTooLong ? danger : textMuted
  return (
    <>
      <ThemedText style={[styles.count, { color }]}>{`${length}/${LONGEST_IMPORT_TEXT}`}</ThemedText>
      {isTooLong && (
        <ThemedText aria-live="polite" style={[styles.hint, { color }]}>
          {t('importFailures.textTooLong')}
        </ThemedText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  disc: { width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center' },
  titles: { flex: 1, gap: 2 },
  hint: { fontSize: 13, lineHeight: 18 },
  linkBox: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  link: { flex: 1, minWidth: 0, fontSize: 15 },
  linkPlaceholder: {
    position: 'absolute',
    left: 40,
    right: 12,
    fontSize: 13,
    lineHeight: 18,
    pointerEvents: 'none',
  },
  textAndCount: { gap: 4 },
  text: { maxHeight: 220, paddingHorizontal: 14, fontSize: 15, lineHeight: 22 },
  count: { fontSize: 12, lineHeight: 17, textAlign: 'right', fontVariant: ['tabular-nums'] },
})
