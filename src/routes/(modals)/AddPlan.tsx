import { Stack, useLocalSearchParams } from 'expo-router'
import { useLanguage } from '../../frame/LanguageProvider'
import { AddPlanPage } from '../../planning/dayEditor/AddPlanPage'

export default function AddPlanRoute() {
  const { editId, date } = useLocalSearchParams<{ editId?: string | string[]; date?: string | string[] }>()
  const { t } = useLanguage()
  const planId = [editId].flat()[0]
  return (
    <>
      <Stack.Screen options={{ title: t(planId ? 'plan.editTitle' : 'plan.addTitle') }} />
      <AddPlanPage key={planId} editId={planId} date={[date].flat()[0]} />
    </>
  )
}
