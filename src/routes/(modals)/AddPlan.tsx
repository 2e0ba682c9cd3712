import { Stack } from 'expo-router'
import { useLanguage } from '../../frame/LanguageProvider'
import { AddPlanPage } from '../../planning/dayEditor/AddPlanPage'
import { useRouteParameters } from '../../shell/routeParameters'

export default function AddPlanRoute() {
  const { editId, date } = useRouteParameters('editId', 'date')
  const { t } = useLanguage()
  return (
    <>
      <Stack.Screen options={{ title: t(editId ? 'plan.editTitle' : 'plan.addTitle') }} />
      <AddPlanPage key={editId} editId={editId} date={date} />
    </>
  )
}
