import { useJustOpened } from '../../platform/doubleTouch'
import { SecondTouchShield } from '../../platform/SecondTouchShield'

/** Lies over what has just opened: a double touch is meant for what opened it, not for what lies there now. */
export function OpeningShield() {
  return <SecondTouchShield active={useJustOpened(true)} />
}
