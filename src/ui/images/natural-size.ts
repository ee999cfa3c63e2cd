import {Image, type ImageSourcePropType, type ImageURISource} from 'react-native'

import {type ImageSize, useImageSize} from './image-size'

const firstOf = (source?: ImageSourcePropType): number | ImageURISource | undefined =>
  Array.isArray(source) ? source[0] : source

/**
 * Returns the size of a bundled image without loading the image. In browsers, `source` contains the size. On phones, `source` is
 * an asset number, and React Native looks up the size.
 */
function getPackedSize(source: number | ImageURISource | undefined): ImageSize | undefined {
  const {width, height} = (typeof source === 'number' ? Image.resolveAssetSource(source) : source) ?? {}
  return width && height ? {width, height} : undefined
}

/** The natural size of an image. If there are several sources, the first one is used. */
export function useNaturalSize(source?: ImageSourcePropType) {
  const first = firstOf(source)
  const packed = getPackedSize(first)
  const measured = useImageSize(packed || typeof first === 'number' ? undefined : first?.uri)
  return packed ?? measured
}
