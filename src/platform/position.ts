import type {GetPosition} from './position.types'

export const getPosition: GetPosition = async () => {
  const {Accuracy, getCurrentPositionAsync} = await import('expo-location')
  const {coords} = await getCurrentPositionAsync({accuracy: Accuracy.High})
  return {latitude: coords.latitude, longitude: coords.longitude}
}
