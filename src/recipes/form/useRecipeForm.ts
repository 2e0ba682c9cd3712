import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { useDatabase } from '../../data/DatabaseProvider'
import { holdPictures } from '../../data/heldPictures'
import type { NewRecipe } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { useRecipeCaloriesEnabled } from '../../frame/recipe/displayPreferences'
import type { Translate } from '../../frame/texts'
import { storingFailure } from '../../frame/texts/failureText'
import { useLeaveGuard } from '../../frame/useLeaveGuard'
import { buildFormSnapshot, isSameSnapshot } from './formSnapshot'
import { EMPTY_RECIPE_FORM, formValuesOfRecipe, type RecipeFormValues } from './formValues'
import { recipeOfForm } from './recipeOfForm'

export type RecipeFormSaveState = 'idle' | 'saving' | 'saved'

/** Takes what changes, or works it out from the values as they are by then. */
export type ChangeForm = (
  changes: Partial<RecipeFormValues> | ((current: RecipeFormValues) => Partial<RecipeFormValues>),
) => void

const EMPTY_SNAPSHOT = buildFormSnapshot(EMPTY_RECIPE_FORM)

/**
 * What the recipe form holds, for a new recipe or for the stored one with that id, and how it is stored.
 * `hasMoreInput` tells that leaving would also lose something that isn't part of the recipe; `onSaved` comes before
 * the form closes.
 */
export function useRecipeForm(editId: string | undefined, hasMoreInput: boolean, onSaved: () => void) {
  const { t } = useLanguage()
  const { getRecipe, addRecipe, updateRecipe } = useDatabase()
  const withNutrition = useRecipeCaloriesEnabled()
  const [values, setValues] = useState(EMPTY_RECIPE_FORM)
  const [baseline, setBaseline] = useState(EMPTY_SNAPSHOT)
  const [isLoading, setIsLoading] = useState(editId !== undefined)
  const loadedId = useRef<number>(undefined)
  const [saveState, setSaveState] = useState<RecipeFormSaveState>('idle')
  // Known at once, so that a second tap before the next drawing is refused.
  const currentSaveState = useRef<RecipeFormSaveState>('idle')
  const [isSavedAsNew, setIsSavedAsNew] = useState(false)

  useEffect(() => {
    loadedId.current = undefined
    setBaseline(EMPTY_SNAPSHOT)
    const id = Number.parseInt(editId ?? '', 10)
    setIsLoading(!Number.isNaN(id))
    if (Number.isNaN(id)) return
    let isWanted = true
    getRecipe(id)
      .then(recipe => {
        if (!isWanted || !recipe) return
        const loaded = formValuesOfRecipe(recipe)
        loadedId.current = id
        setValues(loaded)
        setBaseline(buildFormSnapshot(loaded))
      })
      .catch(error => console.error('getRecipe error:', error))
      .finally(() => {
        if (isWanted) setIsLoading(false)
      })
    return () => {
      isWanted = false
    }
  }, [editId, getRecipe])
  useEffect(() => holdPictures([values.mainImage, ...values.steps.map(step => step.image)]), [values])

  const change: ChangeForm = changes =>
    setValues(current => ({ ...current, ...(typeof changes === 'function' ? changes(current) : changes) }))

  function enterSaveState(state: RecipeFormSaveState) {
    currentSaveState.current = state
    setSaveState(state)
  }

  const readForm = (withNutrition: boolean) =>
    recipeOfForm(values, { withNutrition, untitledCategory: t('recipes.untitledCategory') })

  /** Answers whether the recipe was stored. */
  async function store(recipe: NewRecipe): Promise<boolean> {
    if (editId === undefined) {
      await addRecipe(recipe)
      return true
    }
    const id = Number.parseInt(editId, 10)
    if (!(await getRecipe(id))) return storeAsNew(recipe)
    // Without the stored recipe in the form, its fields would be overwritten by blank ones.
    if (loadedId.current !== id) throw new Error(`The form doesn't show recipe ${editId}`)
    await updateRecipe(id, recipe)
    return true
  }

  /** The recipe was deleted meanwhile. What the user wrote need not go with it. */
  async function storeAsNew(recipe: NewRecipe): Promise<boolean> {
    if (!(await askToSaveAsNew(t))) return false
    // Its food values are stored nowhere else now, whether they are on the screen or not.
    const whole = readForm(true)
    await addRecipe('recipe' in whole ? whole.recipe : recipe)
    setIsSavedAsNew(true)
    return true
  }

  async function handleSave() {
    if (currentSaveState.current !== 'idle') return
    const outcome = readForm(withNutrition)
    if ('problem' in outcome) {
      haptics.warning()
      return showAlert(t('common.notice'), t(outcome.problem))
    }
    enterSaveState('saving')
    Keyboard.dismiss()
    try {
      const isStored = await store(outcome.recipe)
      enterSaveState(isStored ? 'saved' : 'idle')
      if (isStored) onSaved()
    } catch (error) {
      enterSaveState('idle')
      haptics.error()
      showAlert(t('common.error'), t(storingFailure(error, 'recipes.saveFailed')))
    }
  }

  const isDirty = !isSameSnapshot(buildFormSnapshot(values), baseline)
  useUnsavedGuard(saveState, isDirty || hasMoreInput)
  useLeaveWhenSaved(saveState, isSavedAsNew)

  return { values, change, withNutrition, isLoading, saveState, handleSave }
}

const askToSaveAsNew = (t: Translate) =>
  new Promise<boolean>(answer =>
    showAlert(t('recipes.gone'), t('recipes.goneWhileEdited'), [
      { text: t('common.cancel'), style: 'cancel', onPress: () => answer(false) },
      { text: t('recipes.saveAsNew'), onPress: () => answer(true) },
    ]),
  )

/** Nothing leaves the form while it is being saved, and typed text isn't lost without a question. */
function useUnsavedGuard(saveState: RecipeFormSaveState, isDirty: boolean) {
  const { t } = useLanguage()
  useLeaveGuard(saveState === 'saving' || (saveState === 'idle' && isDirty), async leave => {
    if (saveState === 'saving') return
    const confirm = t('recipes.unsavedExitConfirm')
    if (await askBeforeLoss(t, t('recipes.unsavedExitTitle'), t('recipes.unsavedExitMessage'), confirm))
      leave()
  })
}

/** Closes the form once its recipe is stored, as soon as it is the screen in view. */
function useLeaveWhenSaved(saveState: RecipeFormSaveState, isSavedAsNew: boolean) {
  const router = useRouter()
  const { t } = useLanguage()
  const hasLeft = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (saveState !== 'saved' || hasLeft.current) return
      hasLeft.current = true
      try {
        // The page below may be that of the recipe that has gone.
        if (isSavedAsNew) router.dismissTo('/(tabs)')
        else router.back()
      } catch (error) {
        console.error('Navigate after recipe save failed:', error)
      }
      haptics.success()
      showAlert(t('common.success'), t('recipes.saved'))
    }, [saveState, isSavedAsNew, router, t]),
  )
}
