import {Image} from 'react-native'

/** Fetches a picture so that it shows at once later, also without a connection. Fails where there is none. */
export async function prefetchPicture(address: string) {
  if (!(await Image.prefetch(address))) throw new Error(`No picture at ${address}`)
}
