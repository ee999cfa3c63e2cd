import type {ImageSourcePropType} from 'react-native'

import {images} from '#title/images'

const FOLDER = 'asset:/custom/'

/** Converts a path to an image source. For "asset:/custom/…", returns the bundled image, or undefined if there is none. */
export function getImageSource(path: string): ImageSourcePropType | undefined {
  if (!path.startsWith(FOLDER)) return {uri: path}
  const name = path.slice(FOLDER.length)
  return Object.hasOwn(images, name) ? images[name] : undefined
}
