/*
 * Draws the card of an import that is still under way: its head, up to two lines of status and a
 * progress bar. Everything shown comes from the entry, and the card keeps no state of its own. The
 * capture status and the step label may both speak of the same moment, so step labels that would
 * repeat the hint or the title are held back.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { ProgressBar } from '../../frame/controls/ProgressBar'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import type { ImportStep } from '../../frame/texts/importSteps'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PulsingDot } from '../PulsingDot'
import type { RecipeImportEntry } from '../tasks/importEntry'
import { importStepText } from '../tasks/importTexts'
import { ImportHead } from './ImportHead'

/**
 * The keys are the values of douyinCaptureStatus, and the lookup below has no fallback, so a new
 * status needs its line here. "as const" keeps the text keys as literals instead of widening them
 * to string.
 */
const CAPTURE_HINTS = {
  capturing: 'importSheet.douyinKeepForeground',
  captured: 'importSheet.douyinCanLeave',
  finished_without_video: 'importSheet.douyinPageResolved',
} as const

/** Steps that say no more than what stands above them. */
const SAID_ALREADY: string[] = [
  '',
  '正在获取抖音视频，请保持 App 在前台…',
  '视频已获取，可以离开此页面，识别会继续…',
  '抖音页面解析完成，可以离开此页面，识别会继续…',
] satisfies (ImportStep | '')[]

/**
 * With the status "capturing", the hint is shown in the primary colour while the matching step
 * "正在获取抖音视频，请保持 App 在前台…" is left out. Another step appears below the hint in the secondary
 * colour, and an empty label adds no line. The comparison is by whole text, so a step reworded
 * elsewhere must be reworded in SAID_ALREADY too; "satisfies" makes the type check catch a text
 * that is no ImportStep.
 */
export function RunningImport({ entry, onDismiss }: { entry: RecipeImportEntry; onDismiss: () => void }) {
  const { t } = useLanguage()
  const { primary, textSecondary } = useThemeColors()
  const { input, stepLabel, progress, douyinCaptureStatus } = entry
  return (
    <Card onSheet style={styles.card}>
      <ImportHead
        sign={<PulsingDot color={primary} />}
        title={t('importSheet.processing')}
        input={input}
        onDismiss={onDismiss}
      />
      {douyinCaptureStatus && (
        <ThemedText role="status" style={[styles.text, { color: primary }]}>
          {t(CAPTURE_HINTS[douyinCaptureStatus])}
        </ThemedText>
      )}
      {!SAID_ALREADY.includes(stepLabel) && (
        <ThemedText role="status" style={[styles.text, { color: textSecondary }]}>
          {importStepText(t, stepLabel)}
        </ThemedText>
      )}
      <View style={styles.progress}>
        <ProgressBar percent={progress} />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { paddingTop: 8 },
  text: { fontSize: 14, lineHeight: 20 },
  progress: { marginTop: 10 },
})
