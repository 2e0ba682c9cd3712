import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Recipe } from '../../domain/records'
import { ThemedText } from '../../frame/controls/ThemedText'
import { useLanguage } from '../../frame/LanguageProvider'
import { useThemeColors } from '../../frame/theme/useThemeColors'
import type { RecipePdfExportJob } from '../job/exportJob'
import { readJobRecipeSnapshot } from '../job/jobRecipes'

/** Tells when an export would go on with recipes that read otherwise by now. */
export function ChangedRecipesNote({ job }: { job: RecipePdfExportJob }) {
  const { t } = useLanguage()
  const { textSecondary } = useThemeColors()
  const { recipes, isLoading } = useDatabase()
  const [begunWith, setBegunWith] = useState<string>()
  useEffect(() => {
    readJobRecipeSnapshot(job).then(
      snapshot => setBegunWith(printedTexts(snapshot)),
      () => {},
    )
  }, [job])

  if (isLoading || begunWith === undefined || begunWith === printedTexts(recipes)) return null
  return (
    <ThemedText style={[styles.note, { color: textSecondary }]}>{t('recipePdf.recipesChanged')}</ThemedText>
  )
}

const printedTexts = (recipes: Recipe[]): string =>
  JSON.stringify(
    recipes
      .toSorted((a, b) => a.id - b.id)
      .map(({ id, name, category, tags, description, difficulty, duration, ingredients, steps, image }) => [
        [id, name, category, description || '', difficulty || '', duration || '', image || ''],
        [tags, ingredients, steps],
      ]),
  )

const styles = StyleSheet.create({ note: { fontSize: 14, lineHeight: 20 } })
