/*
 * Shows an export that is waiting, running, stopped or failed, with its progress and the actions
 * that fit its state. The status of the job is first turned into a few flags, and these choose the
 * texts and buttons below. The actions come from pdfExport and change the job there; the card only
 * draws the job it is given. For failures that lie with the printer it adds PrintDialogVolumes
 * underneath as another way to paper.
 */
import { StyleSheet, View } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { MainButton } from '../../frame/controls/MainButton'
import { ProgressBar } from '../../frame/controls/ProgressBar'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { TextButton } from '../../frame/controls/TextButton'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { PRINTER_MISSING, PRINTER_PRIVATE } from '../../platform/printingFailures'
import { hasWorkToKeep, type RecipePdfExportJob } from '../job/exportJob'
import { ChangedRecipesNote } from './ChangedRecipesNote'
import { exportFailureText } from './exportFailureText'
import { jobProgress } from './fileList'
import { PrintDialogVolumes } from './PrintDialogVolumes'
import type { RecipePdfExport } from './useRecipePdfExport'

interface JobCardProps {
  pdfExport: RecipePdfExport
  /** One that hasn't come to its end, or to a bad one. */
  job: RecipePdfExportJob
  /**
   * Handed on to the cards, here and in PrintDialogVolumes.
   */
  onSheet: boolean
}

/** How far the export is, and what can be done about it. */
export function JobCard({ pdfExport, job, onSheet }: JobCardProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  const { status, completedVolumes, totalVolumes, totalRecipes, errorCode } = job
  // A stopped job goes on through resume, a failed one through restart, whatever its button says.
  // isStarting blocks the restart and the way to the options while a start is in progress.
  const { isStarting, stop, resume, restart, setWantsNewExport } = pdfExport
  const isFailed = status === 'failed'
  const isStopped = status === 'cancelled'
  // Whatever is neither failed nor stopped counts as under way, so a queued job looks like a
  // running one. A completed job would count too, which is why the screen sends those to
  // FinishedFiles instead.
  const isUnderWay = !isFailed && !isStopped
  // True when a halted job has work that can be kept. It then matters whether the recipes have
  // changed since, so the note about that appears. For a failed job it also picks the label:
  // "resume" with work to keep, "generate again" without. A stopped job is offered "resume" either
  // way.
  const goesOn = !isUnderWay && hasWorkToKeep(job)
  // Only these two codes offer printing by hand. Other failures, such as missing pictures or a
  // busy printer, leave the user with the buttons of the card. The offer also needs the status to
  // be failed, so a code alone doesn't bring it up.
  const canPrintByHand = errorCode === PRINTER_MISSING || errorCode === PRINTER_PRIVATE
  const muted = { color: colors.textMuted }
  return (
    <>
      <Card onSheet={onSheet} style={styles.card}>
        <View style={styles.head}>
          <View style={[styles.disc, { backgroundColor: colors.primarySoft }]}>
            <Icon name="picture-as-pdf" size={22} color={colors.primary} />
          </View>
          <SectionHeading>
            {t(isUnderWay ? 'recipePdf.runningTitle' : 'recipePdf.progressTitle')}
          </SectionHeading>
        </View>
        {isUnderWay && (
          <ThemedText style={[styles.body, { color: colors.textSecondary }]}>
            {t('recipePdf.backgroundHint')}
          </ThemedText>
        )}
        <ProgressBar percent={100 * jobProgress(job)} />
        <View style={styles.counts}>
          <ThemedText style={[styles.count, muted]}>
            {t('recipePdf.fileProgress', completedVolumes, totalVolumes)}
          </ThemedText>
          <ThemedText style={[styles.count, muted]}>{t('recipePdf.recipeCount', totalRecipes)}</ThemedText>
        </View>
        {!isUnderWay && (
          <View style={styles.state}>
            <ThemedText role="status" style={[styles.stateTitle, { color: colors.text }]}>
              {t(isFailed ? 'recipePdf.failedTitle' : 'recipePdf.pausedLabel')}
            </ThemedText>
            {isFailed && (
              <ThemedText role="alert" style={[styles.body, { color: colors.textSecondary }]}>
                {exportFailureText(t, job)}
              </ThemedText>
            )}
            {goesOn && <ChangedRecipesNote job={job} />}
          </View>
        )}
        {isUnderWay && <TextButton label={t('recipePdf.cancelAction')} tone="danger" onPress={stop} />}
        {isStopped && <MainButton label={t('recipePdf.resumeAction')} onPress={resume} />}
        {isFailed && (
          <MainButton
            label={t(goesOn ? 'recipePdf.resumeAction' : 'recipePdf.generateAgain')}
            disabled={isStarting}
            onPress={restart}
          />
        )}
        {!isUnderWay && (
          <TextButton
            label={t('recipePdf.modeTitle')}
            disabled={isStarting}
            onPress={() => setWantsNewExport(true)}
          />
        )}
      </Card>
      {isFailed && canPrintByHand && <PrintDialogVolumes job={job} onSheet={onSheet} />}
    </>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  disc: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  body: { fontSize: 14, lineHeight: 20 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  count: { fontSize: 13, lineHeight: 19 },
  state: { gap: 4, marginTop: 4 },
  stateTitle: { fontSize: 15, lineHeight: 21, fontWeight: '600' },
})
