import * as ExpoLocation from 'expo-location'

import type {Location, PermissionAnswer} from './location.types'

async function getPermissionAnswer({
  granted,
  canAskAgain,
  android,
}: ExpoLocation.LocationPermissionResponse): Promise<PermissionAnswer> {
  if (!(await ExpoLocation.hasServicesEnabledAsync())) return 'unavailable'
  if (!granted) return canAskAgain ? 'refused' : 'blocked'
  return android?.accuracy === 'coarse' ? 'limited' : 'granted'
}

export const location: Location = {
  checkPermission: async () => getPermissionAnswer(await ExpoLocation.getForegroundPermissionsAsync()),
  requestPermission: async () => getPermissionAnswer(await ExpoLocation.requestForegroundPermissionsAsync()),
  getCurrentPosition: async () => (await ExpoLocation.getCurrentPositionAsync({accuracy: ExpoLocation.Accuracy.High})).coords,
}
