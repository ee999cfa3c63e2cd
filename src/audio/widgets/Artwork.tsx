import {useState} from 'react'
import type {ImageSourcePropType, ImageStyle, ImageURISource, StyleProp} from 'react-native'
import {Image} from 'react-native'

import {getArtworkChoices} from '#/audio/player/artwork'
import {getImageSource} from '#/ui/image-source'

interface Props {
  source?: ImageSourcePropType
  style: StyleProp<ImageStyle>
}

/**
 * The artwork of a track: from the web, from the device, or bundled with the app. If it can't be loaded, the next fallback is
 * tried.
 */
export function Artwork({source, style}: Props) {
  const [failed, setFailed] = useState<{source?: ImageSourcePropType; count: number}>({count: 0})
  const count = failed.source === source ? failed.count : 0
  const {uri} = (source ?? {}) as ImageURISource
  const address = source && getArtworkChoices(uri)[count]
  const found = address ? getImageSource(address) : source
  const tryNext = () => setFailed({source, count: count + 1})
  return found ? <Image source={found} style={style} resizeMode="cover" onError={tryNext} /> : null
}
