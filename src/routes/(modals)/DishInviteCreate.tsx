import { useRouter } from 'expo-router'
import { DishInviteCreateContent } from '../../invites/create/DishInviteCreateContent'
import { useRouteParameters } from '../../shell/routeParameters'

export default function DishInviteCreatePage() {
  const router = useRouter()
  const { planId, date, mealType, mealName } = useRouteParameters('planId', 'date', 'mealType', 'mealName')
  return (
    <DishInviteCreateContent
      planId={planId}
      initialDate={date}
      initialMealType={mealType}
      initialMealName={mealName}
      onClose={router.back}
      onOpenHistory={() => router.navigate('/(modals)/DishInviteHistory')}
      onRequestLogin={() => router.push('/login')}
      onOpenCloudBackup={() => router.push('/cloud-backup')}
      onCreated={(inviteId, shareUrl) =>
        router.replace({ pathname: '/(modals)/DishInviteResults', params: { inviteId, shareUrl } })
      }
    />
  )
}
