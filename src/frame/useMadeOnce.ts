import { useState } from 'react'

/**
 * Something that a component makes for itself and keeps. Callbacks given to it may read refs, since it calls none
 * while it is made; with a bare useState the compiler can't know that and leaves the whole component alone.
 */
export function useMadeOnce<T>(make: () => T): T {
  const [made] = useState(make)
  return made
}
