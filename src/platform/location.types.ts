export type PermissionAnswer = 'granted' | 'limited' | 'refused' | 'blocked' | 'unavailable'

export type Position = {latitude: number; longitude: number}

/** Provides the precise position of the device. */
export type Location = {
  checkPermission: () => Promise<PermissionAnswer>
  /** Asks the user for permission. If the user has blocked further requests, no dialog is displayed. */
  requestPermission: () => Promise<PermissionAnswer>
  getCurrentPosition: () => Promise<Position>
}
