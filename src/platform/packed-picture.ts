import type {ImageSourcePropType} from 'react-native'

/** A picture packed with the application, as a file or address that the system's own parts can open. */
export async function getPackedPicture(source: ImageSourcePropType) {
  const {Asset} = await import('expo-asset')
  // Android keeps it among its resources, where only the application finds it, and copies out what has an address.
  const {uri} = Asset.fromModule(source as number)
  return (await Asset.fromURI(uri).downloadAsync()).localUri ?? undefined
}
