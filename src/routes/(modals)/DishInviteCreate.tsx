import { useFocusEffect, useLocalSearchParams, useRouter } from 'expo-router'
import { useCallback, useRef } from 'react'
import { DishInviteCreateContent } from '../../invites/create/DishInviteCreateContent'

type Parameter = string | string[]

export default function DishInviteCreatePage() {
  const router = useRouter()
  const { planId, date, mealType, mealName } = useLocalSearchParams<{
    planId?: Parameter
    date?: Parameter
    mealType?: Parameter
    mealName?: Parameter
  }>()
  // A second touch opens no second history.
  const isLeaving = useRef(false)
  useFocusEffect(
    useCallback(() => {
      isLeaving.current = false
    }, []),
  )
  function openHistory() {
    if (isLeaving.current) return
    isLeaving.current = true
    router.navigate('/(modals)/DishInviteHistory')
  }
  return (
    <DishInviteCreateContent
      planId={first(planId)}
      initialDate={first(date)}
      initialMealType={first(mealType)}
      initialMealName={first(mealName)}
      onClose={router.back}
      onOpenHistory={openHistory}
      onRequestLogin={() => router.push('/login')}
      onOpenCloudBackup={() => router.push('/cloud-backup')}
      onCreated={(inviteId, shareUrl) =>
        router.replace({ pathname: '/(modals)/DishInviteResults', params: { inviteId, shareUrl } })
      }
    />
  )
}

const first = (parameter: Parameter | undefined): string | undefined => [parameter].flat()[0]
