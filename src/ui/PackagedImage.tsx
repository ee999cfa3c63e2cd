import {Image, type ImageProps} from 'react-native'

import {getImageSource} from './image-source'

/** An image by its path. Renders nothing if a bundled image is missing. */
export function PackagedImage({path, ...props}: Omit<ImageProps, 'source' | 'src'> & {path: string}) {
  const source = getImageSource(path)
  return source ? <Image {...props} source={source} /> : null
}
