import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { Plan } from '../../domain/records'

/**
 * The plan with that id: at first as the week knows it, then read anew whenever its screen comes into view, as another
 * screen may have changed it.
 * Undefined while it is being read, null when there is none.
 */
export function useShownPlan(id: string | undefined): Plan | null | undefined {
  const router = useRouter()
  const { plans, getPlan } = useDatabase()
  const [plan, setPlan] = useState<Plan | null | undefined>(() => plans.find(other => other.id === id))
  const wasShown = useRef(false)

  useFocusEffect(
    useCallback(() => {
      let inView = true
      const reading = id ? getPlan(id) : Promise.resolve(null)
      reading.then(
        stored => {
          if (!inView) return
          // Deleting a recipe deletes the plans that held nothing else.
          if (!stored && wasShown.current) return router.dismissTo('/(tabs)/plan')
          wasShown.current = !!stored
          setPlan(stored)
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
