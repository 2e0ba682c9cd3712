/*
 * Gives a screen the current recipe PDF job together with actions to start, restart, resume, stop
 * and share. The job flows in through a subscription and the actions go out to the job controls,
 * whose results aren't copied into state here. Starting and restarting pass through one guard and
 * sharing through another, so the two kinds of work don't hold each other up. A failed start or
 * share ends in an alert, while a failed resume or stop is dropped silently.
 */
import { useEffect, useState } from 'react'
import { reportAction } from '../../backend/usageEvents'
import { useDatabase } from '../../data/DatabaseProvider'
import { isStorageFull } from '../../domain/storageFull'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { storingFailure } from '../../frame/texts/failureText'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { shareFile } from '../../platform/shareFile'
import { showToast } from '../../platform/toast'
import { requestRecipePdfExportNotificationPermission } from '../job/completionNotice'
import {
  getRecipePdfExportJob,
  type RecipePdfExportJob,
  type RecipePdfExportOutput,
  type RecipePdfGrouping,
  subscribeRecipePdfExportJob,
} from '../job/exportJob'
import { prepareRecipePdfOutputForSharing } from '../job/fileToShare'
import {
  cancelRecipePdfExportJob,
  restartRecipePdfExportJob,
  retryRecipePdfExportJob,
  startRecipePdfExportJob,
} from '../job/jobControls'

/**
 * Derived from what the hook returns, so adding or renaming a returned member changes this type
 * along with it.
 */
export type RecipePdfExport = ReturnType<typeof useRecipePdfExport>

/** Follows the one export, and starts, stops and saves for the screen. The export itself needs no screen. */
export function useRecipePdfExport() {
  const { t, resolvedLanguage } = useLanguage()
  const { recipes } = useDatabase()
  const job = useJob()
  const [grouping, setGrouping] = useState<RecipePdfGrouping>('category')
  const [wantsNewExport, setWantsNewExport] = useState(false)
  // Serves both start and restart, so isStarting covers either of them.
  const starting = useOneAtATime()
  const sharing = useOneAtATime()
  const [sharedUri, setSharedUri] = useState<string | null>(null)

  const start = () =>
    starting.run(async () => {
      // Reported before anything can fail, so this counts attempts and not exports that got going.
      track('start', { grouping, recipe_count: recipes.length })
      await requestRecipePdfExportNotificationPermission(resolvedLanguage)
      // The answer to the permission request isn't looked at: the export begins whether or not
      // notices were allowed.
      await begin(() =>
        startRecipePdfExportJob({
          recipeIds: recipes.map(({ id }) => id),
          language: resolvedLanguage,
          layout: 'compact',
          grouping,
        }),
      )
    })

  const restart = () =>
    starting.run(async () => {
      track('restart')
      await begin(restartRecipePdfExportJob)
    })

  // Runs a start or a restart and turns its failure into an alert, so the guard around it doesn't
  // see a rejection. The wish for a new export is cleared only after success; when the work fails,
  // it stays as it was.
  async function begin(work: () => Promise<unknown>) {
    try {
      await work()
      setWantsNewExport(false)
    } catch (error) {
      // A running export is recognised by the exact text of the error message, so it must stay
      // equal to what the job code throws. This check goes first; otherwise full storage gets its
      // own text and the rest share a general one.
      const isRunning = error instanceof Error && error.message === 'RECIPE_PDF_EXPORT_ALREADY_RUNNING'
      const otherwise = isStorageFull(error) ? 'recipePdf.failedStorageFull' : 'recipePdf.startFailed'
      showAlert(t('common.error'), t(isRunning ? 'recipePdf.alreadyRunning' : otherwise))
    }
  }

  function confirmStart() {
    // A job that is null or not yet known counts as 0 files and adds nothing. With 3 former files
    // the message gets a second paragraph, which is given that 3.
    const former = job?.outputs.length ?? 0
    const message = t('recipePdf.confirmBasicBody', recipes.length)
    showAlert(
      t('recipePdf.confirmBasicTitle'),
      former > 0 ? `${message}\n\n${t('recipePdf.confirmReplaces', former)}` : message,
      [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('recipePdf.startAction'), onPress: () => void start() },
      ],
    )
  }

  function resume() {
    track('retry')
    retryRecipePdfExportJob().catch(() => {})
  }

  const share = (output: RecipePdfExportOutput) =>
    sharing.run(async () => {
      if (!job) return
      // Set before the copy is prepared, so the screen can mark this file during the whole wait.
      // The finally block clears it on success and failure alike.
      setSharedUri(output.uri)
      const { fileName: file_name } = output
      // Does nothing until a copy exists, so the catch block can call it even when preparing the
      // copy is what failed.
      let cleanup = async () => {}
      try {
        const copy = await prepareRecipePdfOutputForSharing(job.id, output)
        cleanup = copy.cleanup
        const title = t('recipePdf.title')
        const outcome = await shareFile({ uri: copy.uri, type: 'application/pdf', title })
        track('share', { file_name })
        if (outcome === 'downloaded') showToast(t('recipePdf.downloaded'))
      } catch (error) {
        const message = error instanceof Error ? error.message : 'unknown'
        // Only the first 120 characters of the message go into the event.
        track('share_failed', { error: message.slice(0, 120), file_name })
        await cleanup()
        // The file is gone, so trying again can't help. The second button only sets the wish for a
        // new export; it starts nothing by itself.
        if (message === 'RECIPE_PDF_OUTPUT_MISSING') {
          showAlert(t('recipePdf.fileMissingTitle'), t('recipePdf.fileMissingBody'), [
            { text: t('common.cancel'), style: 'cancel' },
            { text: t('recipePdf.generateAgain'), onPress: () => setWantsNewExport(true) },
          ])
        } else {
          showAlert(t('common.error'), t(storingFailure(error, 'recipePdf.shareFailed')))
        }
      } finally {
        setSharedUri(null)
      }
    })

  return {
    job,
    grouping,
    setGrouping,
    wantsNewExport,
    setWantsNewExport,
    isStarting: starting.isBusy,
    sharedUri,
    confirmStart,
    restart: () => void restart(),
    resume,
    stop: () => void cancelRecipePdfExportJob().catch(() => {}),
    share: (output: RecipePdfExportOutput) => void share(output),
  }
}

/** Undefined until it is known. */
function useJob(): RecipePdfExportJob | null | undefined {
  const [job, setJob] = useState<RecipePdfExportJob | null>()
  useEffect(() => {
    // Subscribing comes before reading, so a change during the read isn't missed. The value that
    // the read returns isn't used here: a job enters the state only through the listener. A failed
    // read sets null, which ends the unknown state.
    const unsubscribe = subscribeRecipePdfExportJob(setJob)
    getRecipePdfExportJob().catch(() => setJob(null))
    return unsubscribe
  }, [])
  return job
}

/**
 * Puts the common prefix before the action: 'start' is reported as 'recipe_pdf_export_start'.
 */
function track(action: string, params?: Record<string, string | number>): void {
  const details = { route: '/recipe-pdf-export', params }
  reportAction(`recipe_pdf_export_${action}`, details)
}
