import {Image, type ImageSourcePropType, type ImageURISource} from 'react-native'

import {type ImageSize, useImageSize} from './image-size'

const getFirstSource = (source?: ImageSourcePropType): number | ImageURISource | undefined =>
  Array.isArray(source) ? source[0] : source

/**
 * Returns the size of a bundled image without loading the image. In browsers, `source` contains the size. On phones, `source` is
 * an asset number, and React Native looks up the size.
 */
function getBundledSize(source: number | ImageURISource | undefined): ImageSize | undefined {
  const {width, height} = (typeof source === 'number' ? Image.resolveAssetSource(source) : source) ?? {}
  return width && height ? {width, height} : undefined
}

/** The natural size of an image. If there are several sources, the first one is used. */
export function useNaturalSize(source?: ImageSourcePropType) {
  const firstSource = getFirstSource(source)
  const bundledSize = getBundledSize(firstSource)
  const measuredSize = useImageSize(bundledSize || typeof firstSource === 'number' ? undefined : firstSource?.uri)
  return bundledSize ?? measuredSize
}
