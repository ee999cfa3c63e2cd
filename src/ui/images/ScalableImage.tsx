import {type ImageProps, View} from 'react-native'

import type {ImageSize} from './image-size'
import {useNaturalSize} from './natural-size'
import {Picture} from './Picture'

export interface ScalableImageProps extends Omit<ImageProps, 'width' | 'height' | 'resizeMode'> {
  width?: number
  height?: number
  /** "cover" fills the width and crops the bottom. */
  objectFit?: 'contain' | 'cover'
}

function getFactor(natural: ImageSize, {width, height}: Partial<ImageSize>) {
  const factors = [width && width / natural.width, height && height / natural.height].filter(factor => factor !== undefined)
  return factors.length ? Math.min(...factors) : 1
}

/**
 * Scales an image to `width` or `height`, or so that it fits into both. Keeps its aspect ratio. The space stays reserved until
 * the image has been measured.
 */
export function ScalableImage({width, height, objectFit = 'contain', style, ...props}: ScalableImageProps) {
  const natural = useNaturalSize(props.source)
  if (!natural) return width && height ? <View style={[style, {width, height}]} /> : null
  const factor = getFactor(natural, {width, height})
  const shown = {width: natural.width * factor, height: natural.height * factor}
  if (objectFit !== 'cover') return <Picture {...props} style={[style, shown]} />
  return (
    <View style={{width: '100%', height: shown.height, overflow: 'hidden'}}>
      {width !== undefined && (
        <Picture {...props} resizeMode="cover" style={{width, height: (width * natural.height) / natural.width}} />
      )}
    </View>
  )
}
