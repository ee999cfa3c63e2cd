import type {ImageSourcePropType} from 'react-native'

/** Returns a bundled image as a file or URL that native modules can open. */
export async function getBundledImage(source: ImageSourcePropType) {
  const {Asset} = await import('expo-asset')
  // On Android, a bundled image is a resource without a file. `downloadAsync` copies it to one, but only from a URI.
  const {uri} = Asset.fromModule(source as number)
  return (await Asset.fromURI(uri).downloadAsync()).localUri ?? undefined
}
