import {Image, type ImageSourcePropType, type ImageURISource} from 'react-native'

import {type ImageSize, useImageSize} from './image-size'

const firstOf = (source?: ImageSourcePropType): number | ImageURISource | undefined =>
  Array.isArray(source) ? source[0] : source

/** Packed pictures bring their size along: as a record in the browser, by their number on phones. */
function getPackedSize(source: number | ImageURISource | undefined): ImageSize | undefined {
  const {width, height} = (typeof source === 'number' ? Image.resolveAssetSource(source) : source) ?? {}
  return width && height ? {width, height} : undefined
}

/** Of several sources, the first counts. */
export function useNaturalSize(source?: ImageSourcePropType) {
  const first = firstOf(source)
  const packed = getPackedSize(first)
  const measured = useImageSize(packed || typeof first === 'number' ? undefined : first?.uri)
  return packed ?? measured
}
