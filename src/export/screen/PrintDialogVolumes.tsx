/*
 * Plans the volumes of a job and lists them, each with a button that opens it for printing by
 * dialog. The plan is made once per job and kept as state; a press hands the whole plan and the
 * chosen volume to printVolumeByDialog. useOneAtATime guards the presses, and its isBusy disables
 * the buttons meanwhile.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { showAlert } from '../../frame/alerts'
import { Card } from '../../frame/controls/Card'
import { IconButton } from '../../frame/controls/IconButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { useOneAtATime } from '../../frame/useOneAtATime'
import type { RecipePdfExportJob } from '../job/exportJob'
import type { RecipePdfExportBatch } from '../job/pdfBatches'
import { planVolumes, printVolumeByDialog } from '../job/printDialog'
import { FileRow } from './FileRow'
import { outputName } from './fileList'

interface PrintDialogVolumesProps {
  job: RecipePdfExportJob
  onSheet: boolean
}

/** Where no files can be made, the user may still print each volume by hand. */
export function PrintDialogVolumes({ job, onSheet }: PrintDialogVolumesProps) {
  const { t } = useLanguage()
  const { primary, textSecondary } = useThemeColors()
  const [volumes, setVolumes] = useState<RecipePdfExportBatch[]>([])
  const { run, isBusy } = useOneAtATime()
  // The outputNumber of the volume last pressed. It isn't cleared after printing, so it means
  // something only together with isBusy.
  const [printed, setPrinted] = useState(0)
  useEffect(() => {
    // A plan that can't be made counts as an empty one, which hides the card.
    planVolumes(job).then(setVolumes, () => setVolumes([]))
  }, [job])

  const print = (volume: RecipePdfExportBatch, name: string) =>
    run(async () => {
      // Set before the waiting starts, so that the spinner appears on the pressed row and not on
      // the one printed before.
      setPrinted(volume.outputNumber)
      // A failure is caught inside the run and told to the user. The list stays, so the same
      // volume can be tried again.
      await printVolumeByDialog(job, volumes, volume, name).catch(() =>
        showAlert(t('common.error'), t('recipePdf.dialogFailed')),
      )
    })

  // Also the state before the plan has arrived: the card appears with its rows complete, never
  // empty.
  if (volumes.length === 0) return null
  return (
    <Card onSheet={onSheet} style={styles.card}>
      <SectionHeading>{t('recipePdf.dialogTitle')}</SectionHeading>
      <ThemedText style={[styles.body, { color: textSecondary }]}>{t('recipePdf.dialogBody')}</ThemedText>
      {volumes.map((volume, index) => {
        const { outputNumber, recipes } = volume
        // A planned volume calls its number outputNumber, while outputName reads volumeNumber,
        // hence the copy under the other name. The same name serves as title, button label and
        // name for the print.
        const name = outputName(t, { ...volume, volumeNumber: outputNumber })
        return (
          <FileRow
            key={outputNumber}
            title={name}
            detail={t('recipePdf.volumeRecipes', recipes.length)}
            isFirst={index === 0}
          >
            <IconButton
              icon="print"
              label={`${t('recipePdf.dialogAction')} ${name}`}
              color={primary}
              disc="onCard"
              disabled={isBusy}
              isBusy={isBusy && printed === outputNumber}
              onPress={() => void print(volume, name)}
            />
          </FileRow>
        )
      })}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { paddingBottom: 4 },
  body: { marginTop: 4, fontSize: 14, lineHeight: 20 },
})
