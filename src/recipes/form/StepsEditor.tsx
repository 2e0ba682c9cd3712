import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { SortableRows } from '../../frame/controls/SortableRows'
import { useLanguage } from '../../frame/LanguageProvider'
import type { FormScrollRef } from '../../platform/keyboard'
import { randomUUID } from '../../platform/random'
import { AddRow, SectionTitle } from './FormParts'
import { type ChangeRows, inOrderOf } from './formRows'
import { blankStep, type RecipeFormStep } from './formValues'
import { StepCard } from './StepCard'
import { useNewRowFocus } from './useNewRowFocus'

const GAP = 12

interface StepsEditorProps {
  steps: RecipeFormStep[]
  onChange: ChangeRows<RecipeFormStep>
  /** The form, which scrolls on while a step is held at its edge. */
  page: FormScrollRef
}

export function StepsEditor({ steps, onChange, page }: StepsEditorProps) {
  const { t } = useLanguage()
  const [isSorting, setIsSorting] = useState(false)
  const { focusRow, fieldRef } = useNewRowFocus(() => page.current?.scrollToEnd({ animated: false }))

  function handleAddStep() {
    const step = blankStep(randomUUID())
    onChange(rows => [...rows, step])
    setIsSorting(false)
    focusRow(step.id)
  }

  function handleToggleStepSortActions() {
    Keyboard.dismiss()
    setIsSorting(!isSorting)
  }

  const renderStepCard = (step: RecipeFormStep, index: number) => (
    <StepCard
      key={step.id}
      step={step}
      number={index + 1}
      isSorting={isSorting}
      descriptionRef={fieldRef(step.id)}
      onChange={onChange}
    />
  )

  return (
    <View style={styles.section}>
      <SectionTitle
        title={t('recipes.methodTitle')}
        toggle={{
          label: t('recipes.adjustStepOrder'),
          icon: 'swap-vert',
          isOn: isSorting,
          onPress: handleToggleStepSortActions,
        }}
      />
      <View style={steps.length > 0 ? styles.steps : styles.noSteps}>
        {!isSorting && <View style={styles.section}>{steps.map(renderStepCard)}</View>}
        <SortableRows
          // Here from the start, if empty: only by following the page do the rows know how far it has moved.
          data={isSorting ? steps : []}
          renderItem={({ item, index }) => renderStepCard(item, index)}
          onDragEnd={({ data }) => onChange(inOrderOf(data.map(({ id }) => id)))}
          scrollableRef={page}
          rowGap={GAP}
        />
      </View>
      <AddRow title={t('recipes.methodTitle')} onPress={handleAddStep} />
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: GAP },
  // A lifted step passes over the button below.
  steps: { zIndex: 1 },
  noSteps: { marginTop: -GAP },
})
