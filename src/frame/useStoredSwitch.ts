import { useEffect, useState } from 'react'
import type { StoredSwitch } from './storedSwitch'

/** The live value of an on/off preference; also loads it when the screen is first shown. */
export function useStoredSwitch(preference: StoredSwitch): boolean {
  const [on, setOn] = useState(preference.isOn)
  useEffect(() => {
    let shown = true
    const unsubscribe = preference.subscribe(setOn)
    preference.read().then(value => {
      if (shown) setOn(value)
    })
    return () => {
      shown = false
      unsubscribe()
    }
  }, [preference])
  return on
}
