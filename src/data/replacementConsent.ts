/** Proof that the user confirmed an operation that replaces the data on this phone. */
export interface LocalDataReplacementConsent {
  readonly operation: string
  /** Milliseconds since the epoch. */
  readonly confirmedAt: number
}

// The object itself is the proof: one with the same fields that was made elsewhere isn't in here.
const issued = new WeakSet<object>()

/** To be called only when the user has just confirmed the operation. */
export function issueLocalDataReplacementConsent(operation: string): LocalDataReplacementConsent {
  const consent = Object.freeze({ operation, confirmedAt: Date.now() })
  issued.add(consent)
  return consent
}

/** One consent passes any number of checks, since one restore replaces data in several steps. */
export function assertLocalDataReplacementConsent(consent: unknown): void {
  if (typeof consent !== 'object' || consent === null || !issued.has(consent)) {
    throw new Error('LOCAL_DATA_REPLACEMENT_CONFIRMATION_REQUIRED')
  }
}
