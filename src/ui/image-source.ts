import type {ImageSourcePropType} from 'react-native'

import {images} from '#title/images'

const FOLDER = 'asset:/custom/'

/** Converts a path to an image source. "asset:/custom/…" is an image bundled with the title, or undefined if there is none. */
export function getImageSource(path: string): ImageSourcePropType | undefined {
  if (!path.startsWith(FOLDER)) return {uri: path}
  const name = path.slice(FOLDER.length)
  return Object.hasOwn(images, name) ? images[name] : undefined
}
