import {Image} from 'react-native'

/** Caches an image to display it without delay later, even offline. Throws if it can't be loaded. */
export async function prefetchImage(url: string) {
  if (!(await Image.prefetch(url))) throw new Error(`Failed to load the image at ${url}`)
}
