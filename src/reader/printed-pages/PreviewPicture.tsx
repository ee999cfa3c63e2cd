import {Image, StyleSheet} from 'react-native'

import {toLoadableUrl} from '#/platform/files'

import type {PreviewPictureProps} from './picture.types'

export function PreviewPicture({uri, onRatio, onError}: PreviewPictureProps) {
  return (
    <Image
      source={{uri: toLoadableUrl(uri)}}
      fadeDuration={0}
      resizeMode="stretch"
      onLoad={({nativeEvent: {source}}) => onRatio(source.width / source.height)}
      onError={onError}
      style={StyleSheet.absoluteFill}
    />
  )
}
