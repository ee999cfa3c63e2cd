export type PermissionAnswer = 'granted' | 'limited' | 'refused' | 'blocked' | 'unavailable'

export type Position = {latitude: number; longitude: number}

/** The precise position of the device. */
export type Location = {
  checkPermission: () => Promise<PermissionAnswer>
  /** Shows the system's question when it may still be asked. */
  requestPermission: () => Promise<PermissionAnswer>
  getCurrentPosition: () => Promise<Position>
}
