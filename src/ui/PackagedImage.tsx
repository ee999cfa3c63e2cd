import {Image, type ImageProps} from 'react-native'

import {getImageSource} from './image-source'

/** A picture by its path; nothing where a packed one is missing. */
export function PackagedImage({path, ...props}: Omit<ImageProps, 'source' | 'src'> & {path: string}) {
  const source = getImageSource(path)
  return source ? <Image {...props} source={source} /> : null
}
