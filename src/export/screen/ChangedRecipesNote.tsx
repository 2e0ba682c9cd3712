/*
 * Asks haveRecipesChanged about the job after mounting and shows one line of text once the answer
 * is yes. Until then, or when the answer is no, it takes no room at all.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipePdfExportJob } from '../job/exportJob'
import { haveRecipesChanged } from '../job/jobRecipes'

/** Tells when an export would go on with recipes that read otherwise by now. */
export function ChangedRecipesNote({ job }: { job: RecipePdfExportJob }) {
  const { t } = useLanguage()
  const { textSecondary } = useThemeColors()
  const [haveChanged, setHaveChanged] = useState(false)
  useEffect(() => {
    // Runs again for another job object. A check that fails sets nothing, so on a first failure
    // the note stays hidden and no rejection goes unhandled.
    haveRecipesChanged(job).then(setHaveChanged, () => {})
  }, [job])

  if (!haveChanged) return null
  return (
    <ThemedText style={[styles.note, { color: textSecondary }]}>{t('recipePdf.recipesChanged')}</ThemedText>
  )
}

const styles = StyleSheet.create({ note: { fontSize: 14, lineHeight: 20 } })
