import type { DeviceInfo } from './device'

export type { DeviceInfo }

export const deviceInfo = (): DeviceInfo => ({
  model: 'Test phone',
  name: 'Kitchen phone',
  appVersion: '1.0.0',
  buildNumber: '1',
})
