import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { listDishInvites } from '../../invites/dishInviteApi'

/** How many invites guests can still answer. The last count stays until there is a new one: the week below holds still. */
export function useCollectingInvites(refreshKey: number): number {
  const [count, setCount] = useState(0)
  useFocusEffect(
    useCallback(() => {
      let isWanted = true
      listDishInvites()
        .catch(() => [])
        .then(invites => {
          if (isWanted) setCount(invites.filter(({ status }) => status === 'collecting').length)
        })
      return () => {
        isWanted = false
      }
    }, [refreshKey]),
  )
  return count
}
