import * as system from 'expo-location'

import type {Location, PermissionAnswer} from './location.types'

async function answerOf({granted, canAskAgain, android}: system.LocationPermissionResponse): Promise<PermissionAnswer> {
  if (!(await system.hasServicesEnabledAsync())) return 'unavailable'
  if (!granted) return canAskAgain ? 'refused' : 'blocked'
  return android?.accuracy === 'coarse' ? 'limited' : 'granted'
}

export const location: Location = {
  checkPermission: async () => answerOf(await system.getForegroundPermissionsAsync()),
  requestPermission: async () => answerOf(await system.requestForegroundPermissionsAsync()),
  getCurrentPosition: async () => (await system.getCurrentPositionAsync({accuracy: system.Accuracy.High})).coords,
}
