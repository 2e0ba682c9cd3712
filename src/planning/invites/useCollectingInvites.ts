import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { listDishInvites } from '../../invites/dishInviteApi'

/**
 * How many invites guests can still answer: counted when the tab comes to the front, and by `recount`. The last count
 * stays until there is a new one, so that the week below holds still.
 */
export function useCollectingInvites() {
  const [count, setCount] = useState(0)
  const latestLoad = useRef(0)

  const recount = useCallback(async () => {
    latestLoad.current += 1
    const thisLoad = latestLoad.current
    const invites = await listDishInvites().catch(() => [])
    if (thisLoad !== latestLoad.current) return
    setCount(invites.filter(({ status }) => status === 'collecting').length)
  }, [])

  useFocusEffect(
    useCallback(() => {
      void recount()
    }, [recount]),
  )
  return { count, recount }
}
