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

const measuring = new Map<string, Promise<boolean>>()

async function remember(uri: string) {
  try {
    sizes.set(uri, await measureImage(uri))
    changes.emit()
    return true
  } catch {
    return false
  } finally {
    measuring.delete(uri)
  }
}

/** A picture that can't be read isn't drawn. Each is measured once, whoever asks. */
export async function isReadable(uri: string) {
  if (sizes.has(uri)) return true
  if (!measuring.has(uri)) measuring.set(uri, remember(uri))
  return measuring.get(uri)!
}

/** The natural size of a picture; a recycled row knows it at once when the picture was shown before. */
export function useImageSize(uri?: string) {
  useEffect(() => {
    if (uri) void isReadable(uri)
  }, [uri])
  return useSyncExternalStore(changes.subscribe, () => (uri ? sizes.get(uri) : undefined))
}
