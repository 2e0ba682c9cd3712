import type { Vector } from '../../platform/motion'

/** Where loose things on the screen roll, each part from -1 to 1: x to the right, y down. */
export interface Tilt {
  x: number
  y: number
}

const LEVEL: Tilt = { x: 0, y: 0 }

/** How much a tilt counts per unit of gravity. */
const SENSITIVITY = 2.1
const DEAD_ZONE = 0.055
/** Share of the way that the tilt goes toward each new reading. */
const SMOOTHING = 0.11

/** Readings between these sizes, in g, are of a phone that nobody jolts. */
const CALM = { from: 0.88, to: 1.12 }
const CALIBRATION = { readings: 6, shortestMs: 320, longestMs: 920 }

export const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

const getSize = ({ x, y }: Tilt) => Math.abs(x) + Math.abs(y)

/** How far a value has come on its way, from 0 to 1. */
const ramp = (value: number, from: number, to: number) => clamp((value - from) / (to - from), 0, 1)

/** 0 for a phone that lies flat: which side is lower can't be told then. */
export function getUprightTiltFactor(z: number): number {
  return 1 - ramp(Math.abs(z), 0.9, 0.985)
}

/** 1 for a phone that lies flat. */
export function getFlatGravityWeight(z: number): number {
  return ramp(Math.abs(z), 0.945, 0.995) ** 2
}

export function applyDeadZone(value: number): number {
  const size = Math.abs(value)
  return size <= DEAD_ZONE ? 0 : (Math.sign(value) * (size - DEAD_ZONE)) / (1 - DEAD_ZONE)
}

const toTilt = (value: number) => applyDeadZone(clamp(value * SENSITIVITY, -1, 1))

/** How a phone is tilted against the way it was held at first. Things always sink a little. */
export function getTiltVector(sample: Vector, rest: Vector): Tilt {
  const x = Number.isFinite(sample.x) ? sample.x : rest.x
  const y = Number.isFinite(sample.y) ? sample.y : rest.y
  const z = Number.isFinite(sample.z) ? sample.z : rest.z
  const flat = getFlatGravityWeight(z)
  const difference = y - rest.y
  const sinking = difference + 0.56 * flat + 0.1 * (1 - flat)
  const isHeldStill = 1 - flat > 0.58 && Math.abs(difference) < 0.16
  return {
    x: toTilt((rest.x - x) * getUprightTiltFactor(z)),
    y: toTilt(isHeldStill ? Math.max(0.06, sinking) : sinking),
  }
}

function moveToward(from: Vector, to: Vector, share: number): Vector {
  return {
    x: from.x + (to.x - from.x) * share,
    y: from.y + (to.y - from.y) * share,
    z: from.z + (to.z - from.z) * share,
  }
}

/** Learns how the phone is held, then says how it is tilted against that. */
export function createTiltMeter() {
  let tilt = LEVEL
  /** What the sensor reads when the phone counts as level. */
  let rest: Vector = { x: 0, y: -1, z: 0 }
  let calmReadings = 0
  let startedAt: number | undefined
  let isCalibrated = false

  function calibrate(sample: Vector, elapsed: number) {
    const strength = Math.hypot(sample.x, sample.y, sample.z)
    if (strength >= CALM.from && strength <= CALM.to) {
      calmReadings += 1
      rest = moveToward(rest, sample, 1 / calmReadings)
    }
    if (elapsed >= CALIBRATION.longestMs && calmReadings === 0) rest = sample
    isCalibrated =
      elapsed >= CALIBRATION.longestMs ||
      (elapsed >= CALIBRATION.shortestMs && calmReadings >= CALIBRATION.readings)
  }

  /** People shift while they look: a slow change of how they hold the phone is no tilt. */
  function followHand(sample: Vector) {
    const drift = getSize({ x: sample.x - rest.x, y: sample.y - rest.y })
    if (getFlatGravityWeight(sample.z) > 0.62) rest = moveToward(rest, sample, 0.08)
    else if (drift < 0.08 && getSize(tilt) < 0.12) rest = moveToward(rest, sample, 0.02)
  }

  return {
    getTilt: () => tilt,
    /** A reading of the accelerometer in g, gravity included, at a time in milliseconds. */
    feel(reading: Vector, now: number) {
      const sample = {
        x: Number.isFinite(reading.x) ? reading.x : 0,
        y: Number.isFinite(reading.y) ? reading.y : 0,
        z: Number.isFinite(reading.z) ? reading.z : 0,
      }
      startedAt ??= now
      if (!isCalibrated) calibrate(sample, now - startedAt)
      if (!isCalibrated) return
      followHand(sample)
      const target = getTiltVector(sample, rest)
      tilt = {
        x: tilt.x + (target.x - tilt.x) * SMOOTHING,
        y: tilt.y + (target.y - tilt.y) * SMOOTHING,
      }
    },
  }
}
