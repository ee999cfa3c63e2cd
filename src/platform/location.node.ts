import type {Location, PermissionAnswer, Position} from './location.types'

/** The device's responses, which tests can change. */
export const system = {
  permission: 'refused' as PermissionAnswer,
  answerToRequest: 'granted' as PermissionAnswer,
  getPosition: async (): Promise<Position> => ({latitude: 50.85, longitude: 4.35}),
}

export const location: Location = {
  checkPermission: async () => system.permission,
  requestPermission: async () => (system.permission = system.answerToRequest),
  getCurrentPosition: () => system.getPosition(),
}
