import {Image} from 'react-native'

/** Caches an image to display it without delay later, even offline. Throws if it can't be loaded. */
export async function prefetchImage(address: string) {
  if (!(await Image.prefetch(address))) throw new Error(`Failed to load the image at ${address}`)
}
