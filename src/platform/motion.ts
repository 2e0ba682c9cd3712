import { Accelerometer, DeviceMotion } from 'expo-sensors'

export interface Vector {
  x: number
  y: number
  z: number
}

/**
 * Readings of the phone's acceleration in g, gravity included, every so many milliseconds.
 * Where there is no such sensor the listener is never called.
 */
export function subscribeAcceleration(everyMs: number, listener: (reading: Vector) => void): () => void {
  Accelerometer.setUpdateInterval(everyMs)
  const subscription = Accelerometer.addListener(listener)
  return () => subscription.remove()
}

/** Readings of how the phone is being moved: the acceleration in m/s² without gravity. */
export function subscribeMovement(everyMs: number, listener: (movement: Vector) => void): () => void {
  DeviceMotion.setUpdateInterval(everyMs)
  const subscription = DeviceMotion.addListener(({ acceleration }) => {
    if (acceleration) listener(acceleration)
  })
  return () => subscription.remove()
}
