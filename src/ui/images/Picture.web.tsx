import type {CSSProperties} from 'react'
import {type ImageErrorEvent, type ImageProps, type ImageURISource, StyleSheet} from 'react-native'

/**
 * A plain `<img>`: the `Image` of React Native for Web renders three times, which is too slow for long lists. The `key` creates a
 * new element for each URL, so that a recycled row never shows its previous image.
 */
export function Picture({source, style, resizeMode = 'cover', alt = '', onError}: ImageProps) {
  const {uri} = source as ImageURISource
  const imageStyle = {display: 'block', objectFit: resizeMode, ...StyleSheet.flatten(style)} as CSSProperties
  const handleError = () => onError?.({nativeEvent: {error: `Failed to load the image at ${uri}`}} as ImageErrorEvent)
  return <img key={uri} src={uri} alt={alt} decoding="async" draggable={false} style={imageStyle} onError={handleError} />
}
