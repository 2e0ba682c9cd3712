import { createContext, useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { isRecord, parseJson } from '../domain/json'
import { createLiveState } from '../domain/liveState'
import { clock } from '../platform/clock'
import { interruptedPick, type PickOptions, type PickResult, pickPictures } from '../platform/picker'
import { storage } from '../platform/storage'

// Phones with little memory end the app while its camera is open. What the form behind the camera holds is therefore
// kept until the camera is back, and the next start brings the form back with the photo.

/** A form as it stands when a picker opens over it. */
export interface CoveredForm<Holds> {
  /** Of the screen that shows it. */
  address: string
  /** What it takes to show the form again, and to know for what the pictures were. */
  holds: Holds
}

interface InterruptedForm extends CoveredForm<unknown> {
  picked: PickResult
}

const KEY = 'form_behind_picker_v1'
/** Whoever comes back later has something else in mind. */
const KEPT_FOR_MS = 24 * 60 * 60_000

const interrupted = createLiveState<{ form: InterruptedForm | null }>({ form: null })

/** Lets the user take or choose pictures for a form. */
export async function pickOverForm(form: CoveredForm<unknown>, options: PickOptions): Promise<PickResult> {
  // Not waited for: a browser only opens a picker right after the touch.
  storage
    .setItem(KEY, JSON.stringify({ ...form, openedAt: clock.now() }))
    .catch(error => console.warn('The form behind the picker is not kept:', error))
  try {
    return await pickPictures(options)
  } finally {
    storage.removeItem(KEY).catch(error => console.warn('The form behind the picker stays kept:', error))
  }
}

/** At a start: gives the address of the form that the end of the app has interrupted, and has it ready there. */
export async function findInterruptedForm(): Promise<string | undefined> {
  const kept = parseJson(await storage.getItem(KEY), null)
  if (!isRecord(kept)) return undefined
  // Once only: a form that can't be shown must not come back with every start.
  await storage.removeItem(KEY)
  const { address, holds, openedAt } = kept as unknown as CoveredForm<unknown> & { openedAt: number }
  if (clock.now() - openedAt > KEPT_FOR_MS) return undefined
  const picked = await interruptedPick(openedAt).catch((): PickResult => ({ status: 'cancelled' }))
  interrupted.change({ form: { address, holds, picked } })
  return address
}

/** Gives what the form at this address held when it was interrupted, once. */
export function takeInterruptedForm(address: string | undefined): InterruptedForm | undefined {
  const { form } = interrupted.read()
  if (!form || form.address !== address) return undefined
  interrupted.change({ form: null })
  return form
}

/** Lets the form at this address go on where it was interrupted. Without an address it isn't ready yet. */
export function useInterruptedForm<Holds>(
  address: string | undefined,
  goOn: (holds: Holds, picked: PickResult) => void,
): void {
  const { form } = useSyncExternalStore(interrupted.subscribe, interrupted.read, interrupted.read)
  const handOver = useEffectEvent(goOn)
  useEffect(() => {
    const taken = form && takeInterruptedForm(address)
    if (taken) handOver(taken.holds as Holds, taken.picked)
  }, [form, address])
}

/** How pictures are picked for a place in the form around: the form says what is kept meanwhile. */
export const PickForPlace = createContext((_place: string, options: PickOptions) => pickPictures(options))
