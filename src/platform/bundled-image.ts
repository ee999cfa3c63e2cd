import type {ImageSourcePropType} from 'react-native'

/** Returns a bundled image as a file or URL that native modules can open. */
export async function getBundledImage(source: ImageSourcePropType) {
  const {Asset} = await import('expo-asset')
  // Android stores bundled images as resources, not as files. `downloadAsync` copies a resource to a file, but only if the asset
  // was created from a URI.
  const {uri} = Asset.fromModule(source as number)
  return (await Asset.fromURI(uri).downloadAsync()).localUri ?? undefined
}
