/*
 * Shows a completed export: a summary card with the counts and the recipes whose pictures were
 * left out, then the files themselves. Grouped by category, the outputs go through groupFiles and
 * get a card per category; otherwise one card holds a row for each output. Both ways end in
 * SaveButton, which hands its output to the share function of pdfExport. Nothing is kept here: the
 * state of sharing and the wish for a new export live in pdfExport, so setting that wish lets the
 * parent swap this view for another.
 */
import { StyleSheet, View } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { Card } from '../../frame/controls/Card'
import { Icon } from '../../frame/controls/Icon'
import { IconButton } from '../../frame/controls/IconButton'
import { SectionHeading } from '../../frame/controls/SectionHeading'
import { SoftButton } from '../../frame/controls/SoftButton'
import { TagLabel } from '../../frame/controls/TagLabel'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import { countCategories } from '../job/completionNotice'
import type { RecipePdfExportJob, RecipePdfExportOutput } from '../job/exportJob'
import { FileRow } from './FileRow'
import { type FileGroup, formatGeneratedTime, groupFiles, namePicturesLeftOut, outputName } from './fileList'
import type { RecipePdfExport } from './useRecipePdfExport'

interface FinishedFilesProps {
  pdfExport: RecipePdfExport
  job: RecipePdfExportJob
  onSheet: boolean
}

/** The files of a finished export, each to be saved or shared. */
export function FinishedFiles({ pdfExport, job, onSheet }: FinishedFilesProps) {
  const { t } = useLanguage()
  const colors = useThemeColors()
  // Needed only for grouping by category, where groupFiles gets them together with the label for
  // recipes that have none.
  const { categories } = useDatabase()
  // The time above the list is completedAt, or createdAt for a job that carries no time of
  // completion.
  const { grouping, totalRecipes, outputs, completedAt, createdAt } = job
  // Decides both the wording of the summary, which names the number of categories only here, and
  // the shape of the list below.
  const isByCategory = grouping === 'category'
  // Joins the names from the outputs into one list, so the summary has a single sentence for the
  // whole export. An output without the field adds nothing, and an empty list hides the sentence.
  // Names are not made unique: two recipes of the same name stand in it twice.
  const recipesLackingPictures = outputs.flatMap(output => output.recipesLackingPictures ?? [])
  return (
    <>
      <Card onSheet={onSheet} style={styles.summary}>
        <View style={[styles.disc, { backgroundColor: colors.primarySoft }]}>
          <Icon name="check" size={22} color={colors.primary} />
        </View>
        <View style={styles.texts}>
          <SectionHeading>{t('recipePdf.completedTitle')}</SectionHeading>
          <ThemedText style={[styles.detail, { color: colors.textSecondary }]}>
            {isByCategory
              ? t('recipePdf.completedBody', totalRecipes, countCategories(job), outputs.length)
              : t('recipePdf.completedBodyDefault', totalRecipes, outputs.length)}
          </ThemedText>
          {recipesLackingPictures.length > 0 && (
            <ThemedText style={[styles.detail, { color: colors.textSecondary }]}>
              {namePicturesLeftOut(t, recipesLackingPictures)}
            </ThemedText>
          )}
          <View style={styles.again}>
            <SoftButton
              icon="refresh"
              label={t('recipePdf.generateAgain')}
              onPress={() => pdfExport.setWantsNewExport(true)}
            />
          </View>
        </View>
      </Card>
      <View style={styles.listHead}>
        <SectionHeading>{t('recipePdf.filesTitle')}</SectionHeading>
        <ThemedText style={[styles.detail, { color: colors.textMuted }]}>
          {formatGeneratedTime(completedAt ?? createdAt)}
        </ThemedText>
      </View>
      {isByCategory ? (
        groupFiles(outputs, categories, t('recipePdf.uncategorized')).map(group => (
          <Card key={group.category} onSheet={onSheet} style={styles.rows}>
            <CategoryFiles group={group} pdfExport={pdfExport} />
          </Card>
        ))
      ) : (
        <Card onSheet={onSheet} style={styles.rows}>
          {outputs.map((output, index) => (
            <FileRow
              key={output.volumeNumber}
              title={outputName(t, output)}
              detail={t('recipePdf.fileMeta', output.recipeCount, output.pageCount)}
              isFirst={index === 0}
            >
              <SaveButton output={output} pdfExport={pdfExport} />
            </FileRow>
          ))}
        </Card>
      )}
    </>
  )
}

/** One category: its only file, or a row for each of its volumes. */
function CategoryFiles({ group, pdfExport }: { group: FileGroup; pdfExport: RecipePdfExport }) {
  const { t } = useLanguage()
  const { category, outputs } = group
  // Adds one count over the volumes of the category for its head row. Volumes with 40 and 25
  // recipes give 65 there, while their own rows below still show 40 and 25.
  const sum = (field: 'recipeCount' | 'pageCount') =>
    outputs.reduce((total, output) => total + output[field], 0)
  // Undefined for an empty group, so the head row checks it besides the length. With one file the
  // head row carries the button itself and no further rows follow; with several it carries a tag
  // with their number, and each volume gets its own row and button.
  const [only] = outputs
  return (
    <>
      <FileRow
        title={recipeLabel(t, category)}
        detail={t('recipePdf.fileMeta', sum('recipeCount'), sum('pageCount'))}
        isFirst
      >
        {outputs.length === 1 && only ? (
          <SaveButton output={only} pdfExport={pdfExport} />
        ) : (
          <TagLabel small label={t('recipePdf.volumeCount', outputs.length)} />
        )}
      </FileRow>
      {outputs.length > 1 &&
        outputs.map((output, index) => {
          // The number within the category is optional in an output. Without it the place in the
          // list stands in: the second output has index 1 and becomes volume 2. The row's key is
          // volumeNumber, not this number.
          const { volumeNumber, categoryVolumeNumber = index + 1, categoryTotalVolumes } = output
          // Falls back in the same manner to the number of files in the group, so the second of
          // three reads as 2 of 3.
          const total = categoryTotalVolumes ?? outputs.length
          return (
            <FileRow
              key={volumeNumber}
              title={t('recipePdf.categoryVolumeShortName', categoryVolumeNumber, total)}
              detail={t('recipePdf.fileMeta', output.recipeCount, output.pageCount)}
            >
              <SaveButton output={output} pdfExport={pdfExport} />
            </FileRow>
          )
        })}
    </>
  )
}

/**
 * Shares one file. The label adds the name of the output to the action, so that a screen reader
 * can tell the buttons of the list apart.
 */
function SaveButton({ output, pdfExport }: { output: RecipePdfExportOutput; pdfExport: RecipePdfExport }) {
  const { t } = useLanguage()
  const { primary } = useThemeColors()
  // One sharing at a time: while sharedUri is set, the buttons of all rows are disabled, but only
  // the one whose output has that uri shows itself busy.
  const { sharedUri, share } = pdfExport
  return (
    <IconButton
      icon="ios-share"
      label={`${t('recipePdf.shareAction')} ${outputName(t, output)}`}
      color={primary}
      disc="onCard"
      disabled={sharedUri !== null}
      isBusy={sharedUri === output.uri}
      onPress={() => share(output)}
    />
  )
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', gap: 12 },
  disc: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  again: { alignItems: 'flex-start', marginTop: 10 },
  detail: { fontSize: 13, lineHeight: 19 },
  listHead: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 4,
    marginHorizontal: 4,
  },
  rows: { paddingVertical: 4 },
})
