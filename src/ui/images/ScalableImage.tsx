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

function getScale(naturalSize: ImageSize, {width, height}: Partial<ImageSize>) {
  const horizontalScale = width && width / naturalSize.width
  const verticalScale = height && height / naturalSize.height
  const scales = [horizontalScale, verticalScale].filter(scale => scale !== undefined)
  return scales.length ? Math.min(...scales) : 1
}

/**
 * Scales an image to `width` or `height`, or so that it fits into both. Keeps its aspect ratio. The space stays reserved until
 * the image has been measured.
 */
export function ScalableImage({width, height, objectFit = 'contain', style, ...props}: ScalableImageProps) {
  const naturalSize = useNaturalSize(props.source)
  if (!naturalSize) return width && height ? <View style={[style, {width, height}]} /> : null
  const scale = getScale(naturalSize, {width, height})
  const scaledSize = {width: naturalSize.width * scale, height: naturalSize.height * scale}
  if (objectFit !== 'cover') return <Picture {...props} style={[style, scaledSize]} />
  // The image fills `width`. If it is then higher than `height`, the view around it cuts off the bottom. `style` isn't used here,
  // because a maximum height would crop the top as well.
  return (
    <View style={{width: '100%', height: scaledSize.height, overflow: 'hidden'}}>
      {width !== undefined && (
        <Picture {...props} resizeMode="cover" style={{width, height: (width * naturalSize.height) / naturalSize.width}} />
      )}
    </View>
  )
}
