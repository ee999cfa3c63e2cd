import {type ImageProps, View, type ViewStyle} from 'react-native'

import {useNaturalSize} from '#/ui/images/natural-size'
import {Picture} from '#/ui/images/Picture'

interface Props extends Omit<ImageProps, 'width' | 'height' | 'resizeMode'> {
  width?: number
  /** Aspect ratio (width / height) of the box around the image. */
  aspectRatio: number
  objectFit?: 'contain' | 'cover'
}

/**
 * A cover in a box with a fixed aspect ratio. With `cover`, tall images are cropped at the bottom. With `contain`, the whole
 * image is aligned to the bottom.
 */
export function ThumbnailImage({width, aspectRatio, objectFit, style, ...props}: Props) {
  const naturalSize = useNaturalSize(props.source)
  if (!width) return null
  const naturalAspectRatio = naturalSize && naturalSize.width / naturalSize.height
  const height = width / aspectRatio
  const boxStyle: ViewStyle = {width, height, overflow: 'hidden'}
  if (objectFit === 'cover') {
    // `style` isn't used here, because it contains a maximum height, which would crop the top as well.
    const imageHeight = naturalAspectRatio && Math.max(height, width / naturalAspectRatio)
    return (
      <View style={boxStyle}>
        {imageHeight && <Picture {...props} resizeMode="cover" style={{width, height: imageHeight}} />}
      </View>
    )
  }
  return (
    <View style={[boxStyle, {justifyContent: 'flex-end', alignItems: 'center'}]}>
      <Picture {...props} resizeMode="contain" style={[{width: '100%', aspectRatio: naturalAspectRatio ?? 1}, style]} />
    </View>
  )
}
