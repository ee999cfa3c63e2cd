import {useEffect, useSyncExternalStore} from 'react'
import {Image} from 'react-native'

import {createEmitter} from '#/platform/subscription'

export interface ImageSize {
  width: number
  height: number
}

const sizes = new Map<string, ImageSize>()
const changes = createEmitter<void>()

/** In pixels; fails when the picture can't be read. */
export const measureImage = (uri: string) =>
  new Promise<ImageSize>((resolve, reject) => Image.getSize(uri, (width, height) => resolve({width, height}), reject))

async function remember(uri: string) {
  if (sizes.has(uri)) return
  try {
    sizes.set(uri, await measureImage(uri))
    changes.emit()
  } catch {
    // A picture that can't be read isn't drawn.
  }
}

/** The natural size of a picture; a recycled row knows it at once when the picture was shown before. */
export function useImageSize(uri?: string) {
  useEffect(() => {
    if (uri) void remember(uri)
  }, [uri])
  return useSyncExternalStore(changes.subscribe, () => (uri ? sizes.get(uri) : undefined))
}
