import {Image, type ImageProps} from 'react-native'

import {images} from '#title/images'

const FOLDER = 'asset:/custom/'

const findImage = (path: string) => {
  const name = path.slice(FOLDER.length)
  return path.startsWith(FOLDER) && Object.hasOwn(images, name) ? images[name] : undefined
}

/** A picture of the title that is packed into the application, by its "asset:/custom/…" path; nothing where there is none. */
export function PackagedImage({path, ...props}: Omit<ImageProps, 'source' | 'src'> & {path: string}) {
  const source = findImage(path)
  return source ? <Image {...props} source={source} /> : null
}
