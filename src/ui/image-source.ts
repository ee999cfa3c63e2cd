import type {ImageSourcePropType} from 'react-native'

import {images} from '#title/images'

const FOLDER = 'asset:/custom/'

/** What an image view takes for a path: "asset:/custom/…" is a picture packed with the title, if there is one. */
export function getImageSource(path: string): ImageSourcePropType | undefined {
  if (!path.startsWith(FOLDER)) return {uri: path}
  const name = path.slice(FOLDER.length)
  return Object.hasOwn(images, name) ? images[name] : undefined
}
