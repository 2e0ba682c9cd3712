import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Plan } from '../../domain/records'

/** The plan with that id, read anew whenever its screen comes into view: another screen may have changed it. */
export function useShownPlan(id: string | undefined): Plan | undefined {
  const router = useRouter()
  const { getPlan } = useDatabase()
  const [plan, setPlan] = useState<Plan>()
  const wasShown = useRef(false)

  useFocusEffect(
    useCallback(() => {
      if (!id) return
      let inView = true
      getPlan(id).then(
        stored => {
          if (!inView) return
          if (stored) {
            wasShown.current = true
            setPlan(stored)
          } else if (wasShown.current) {
            // Deleting a recipe deletes the plans that held nothing else.
            router.dismissTo('/(tabs)/plan')
          }
        },
        error => console.error('getPlan error:', error),
      )
      return () => {
        inView = false
      }
    }, [getPlan, id, router]),
  )
  return plan
}
