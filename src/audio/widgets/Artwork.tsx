import type {ImageSourcePropType, ImageStyle, ImageURISource, StyleProp} from 'react-native'
import {Image} from 'react-native'

import {getImageSource} from '#/ui/image-source'

interface Props {
  source?: ImageSourcePropType
  style: StyleProp<ImageStyle>
}

/** The picture of a track, whether it lies on the web, on the device or in the application. */
export function Artwork({source, style}: Props) {
  const {uri} = (source ?? {}) as ImageURISource
  const found = uri ? getImageSource(uri) : source
  return found ? <Image source={found} style={style} resizeMode="cover" alt="" /> : null
}
