import { createContext, type ReactNode, useCallback, useContext, useEffect, useState } from 'react'
import { trackDataMutationEvent } from '../backend/usageEvents'
import {
  createListRefreshers,
  type DatabaseLists,
  databaseReads,
  LISTS_AT_START,
  type ListRefreshers,
} from './databaseLists'
import { createDatabaseWrites, type DatabaseWrites, type WriteSurroundings } from './databaseWrites'

/**
 * The user's data as every screen sees it: the lists, and the operations that load, read and write. The
 * operations stay the same for the life of the provider, so effects may depend on them; only `recordPlan`
 * is a new one after each change of the lists that it reads.
 */
export type DatabaseValue = DatabaseLists &
  ListRefreshers &
  typeof databaseReads &
  Omit<DatabaseWrites, 'recordPlan'> & {
    /** Why the latest load of the pantry failed. */
    pantryError: string | null
    /** Records every dish of the plan that isn't recorded yet, and gives their number. */
    recordPlan: (planId: string) => Promise<number>
  }

const DatabaseContext = createContext<DatabaseValue | null>(null)

interface Props {
  /** How the pantry puts a meal into a plan. The root layout hands it in, since data knows no feature. */
  commitPantryMeal: WriteSurroundings['commitPantryMeal']
  children: ReactNode
}

export function DatabaseProvider({ commitPantryMeal, children }: Props) {
  const [lists, setLists] = useState(LISTS_AT_START)
  const [operations] = useState(() => {
    const refreshers = createListRefreshers(changes => setLists(shown => changed(shown, changes)))
    const trackDataMutation = trackDataMutationEvent
    return {
      ...refreshers,
      ...databaseReads,
      ...createDatabaseWrites({ refreshers, trackDataMutation, commitPantryMeal }),
    }
  })
  const { refreshAll, recordPlan: recordPlanDishes } = operations
  useEffect(() => {
    void refreshAll()
  }, [refreshAll])

  const { cookRecords, recipes } = lists
  const recordPlan = useCallback(
    (planId: string) => recordPlanDishes(planId, { cookRecords, recipes }),
    [recordPlanDishes, cookRecords, recipes],
  )
  const pantryError = lists.failures.pantryItems ?? null
  return (
    <DatabaseContext value={{ ...lists, pantryError, ...operations, recordPlan }}>{children}</DatabaseContext>
  )
}

/** The lists themselves when they have stayed the same: no screen has to be drawn anew then. */
function changed(lists: DatabaseLists, changes: Partial<DatabaseLists>): DatabaseLists {
  const names = Object.keys(changes) as (keyof DatabaseLists)[]
  return names.every(name => lists[name] === changes[name]) ? lists : { ...lists, ...changes }
}

export function useDatabase(): DatabaseValue {
  const value = useContext(DatabaseContext)
  if (!value) throw new Error('useDatabase must be used within a DatabaseProvider')
  return value
}
