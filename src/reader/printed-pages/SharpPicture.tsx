import {useEffect} from 'react'
import {Image} from 'react-native'

import {releasePdfImage} from '#/platform/pdf-pages/pdf-pages'

import type {SharpPictureProps} from './picture.types'

export function SharpPicture({image, box: {x, y, width, height}, testID}: SharpPictureProps) {
  useEffect(() => () => releasePdfImage(image), [image])
  // On phones, pages are drawn into image files. Only browsers use bitmaps.
  const uri = image as string
  return (
    <Image
      // Without a new `key`, iOS shows the previous image until the next one is loaded.
      key={uri}
      source={{uri}}
      testID={testID}
      fadeDuration={0}
      // By default, Android scales images that are larger than 2048 pixels down to half their size.
      resizeMethod="none"
      resizeMode="stretch"
      style={{position: 'absolute', left: x, top: y, width, height}}
    />
  )
}
