import {useEffect, useSyncExternalStore} from 'react'
import {Image} from 'react-native'

import {createEmitter} from '#/platform/subscription'

export interface ImageSize {
  width: number
  height: number
}

const sizes = new Map<string, ImageSize>()
const changes = createEmitter<void>()

/** Returns the size in pixels. Rejects if the image can't be read. */
export const measureImage = (uri: string) =>
  new Promise<ImageSize>((resolve, reject) => Image.getSize(uri, (width, height) => resolve({width, height}), reject))

const pendingMeasurements = new Map<string, Promise<boolean>>()

/** Returns false if the image can't be read. */
async function measureAndCache(uri: string) {
  try {
    sizes.set(uri, await measureImage(uri))
    changes.emit()
    return true
  } catch {
    return false
  } finally {
    pendingMeasurements.delete(uri)
  }
}

/** Measures an image, unless its size is cached. Concurrent calls share one measurement. Returns false if it can't be read. */
async function ensureMeasured(uri: string) {
  if (sizes.has(uri)) return true
  if (!pendingMeasurements.has(uri)) pendingMeasurements.set(uri, measureAndCache(uri))
  return pendingMeasurements.get(uri)!
}

/** Whether an image can be read. */
export const isReadable = ensureMeasured

/**
 * The natural size of an image. Available at the first render if the image was measured before, for example in a recycled row.
 */
export function useImageSize(uri?: string) {
  useEffect(() => {
    if (uri) void ensureMeasured(uri)
  }, [uri])
  return useSyncExternalStore(changes.subscribe, () => (uri ? sizes.get(uri) : undefined))
}
