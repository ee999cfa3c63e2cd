import {Image} from 'react-native'

import type {SharpPictureProps} from './picture.types'

export function SharpPicture({image, box: {x, y, width, height}, testID}: SharpPictureProps) {
  return (
    <Image
      source={{uri: image as string}}
      testID={testID}
      fadeDuration={0}
      resizeMode="stretch"
      style={{position: 'absolute', left: x, top: y, width, height}}
    />
  )
}
