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

/** Readings of the acceleration with gravity in m/s², with the screen's turn in degrees (0, 90, -90, 180). */
export function subscribeGravity(
  everyMs: number,
  listener: (gravity: Vector, orientation: number) => void,
): () => void {
  DeviceMotion.setUpdateInterval(everyMs)
  const subscription = DeviceMotion.addListener(reading => {
    if (reading.accelerationIncludingGravity) {
      listener(reading.accelerationIncludingGravity, reading.orientation)
    }
  })
  return () => subscription.remove()
}
