export type PermissionAnswer = 'granted' | 'limited' | 'refused' | 'blocked' | 'unavailable'

export type Position = {latitude: number; longitude: number}

/** Provides the precise position of the device. */
export type Location = {
  checkPermission: () => Promise<PermissionAnswer>
  /** Shows the system's permission dialog if it may still be shown. */
  requestPermission: () => Promise<PermissionAnswer>
  getCurrentPosition: () => Promise<Position>
}
