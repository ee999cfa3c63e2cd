import type {CSSProperties} from 'react'
import {type ImageErrorEvent, type ImageProps, type ImageURISource, StyleSheet} from 'react-native'

/**
 * The browser's own picture. The toolkit's draws three times for each, which long lists can't afford. Another address gets an
 * element of its own, so that a recycled row doesn't show the picture that was there before.
 */
export function Picture({source, style, resizeMode = 'cover', alt = '', onError}: ImageProps) {
  const {uri} = source as ImageURISource
  const look = {display: 'block', objectFit: resizeMode, ...StyleSheet.flatten(style)} as CSSProperties
  const fail = () => onError?.({nativeEvent: {error: `No picture at ${uri}`}} as ImageErrorEvent)
  return <img key={uri} src={uri} alt={alt} decoding="async" draggable={false} style={look} onError={fail} />
}
