import {useEffect} from 'react'
import {Image} from 'react-native'

import {releasePdfImage} from '#/platform/pdf-pages/pdf-pages'

import type {SharpPictureProps} from './picture.types'

export function SharpPicture({image, box: {x, y, width, height}, testID}: SharpPictureProps) {
  useEffect(() => () => releasePdfImage(image), [image])
  return (
    <Image
      // Else iOS shows the last picture in the next one's place until that is loaded.
      key={image as string}
      source={{uri: image as string}}
      testID={testID}
      fadeDuration={0}
      // Else Android halves pictures that are larger than 2048 pixels.
      resizeMethod="none"
      resizeMode="stretch"
      style={{position: 'absolute', left: x, top: y, width, height}}
    />
  )
}
