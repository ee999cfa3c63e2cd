import {useState} from 'react'
import type {ImageSourcePropType, ImageStyle, ImageURISource, StyleProp} from 'react-native'
import {Image} from 'react-native'

import {getFallbackArtwork} from '#/audio/player/artwork'
import {getImageSource} from '#/ui/image-source'

interface Props {
  source?: ImageSourcePropType
  style: StyleProp<ImageStyle>
}

/** The picture of a track, whether it lies on the web, on the device or in the application; one that can't be had gives way. */
export function Artwork({source, style}: Props) {
  const [missing, setMissing] = useState<ImageSourcePropType>()
  const {uri} = (source ?? {}) as ImageURISource
  const address = source && source === missing ? getFallbackArtwork() : uri
  const found = address ? getImageSource(address) : source
  return found ? <Image source={found} style={style} resizeMode="cover" onError={() => setMissing(source)} /> : null
}
