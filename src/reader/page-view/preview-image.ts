import {files} from '#/platform/files'

/** Reads the file directly, because a request for its URL would have to pass through the service worker. */
const decode = async (uri: string) => createImageBitmap(new Blob([await files.readBytes(uri)]))

interface Prepared {
  uri: string
  image: Promise<ImageBitmap | undefined>
  decoded?: ImageBitmap
}

let prepared: Prepared | undefined

/**
 * Milliseconds after which an unused preview is discarded, because an update of the edition may replace its file. Previews are
 * prepared as soon as the user touches an edition, even if the touch becomes a scroll.
 */
const KEPT = 2000

function drop(unused?: Prepared) {
  if (!unused || unused !== prepared) return
  prepared = undefined
  void unused.image.then(image => image?.close())
}

/**
 * Decodes the preview of the first page. Called before the reader screen is rendered, because rendering would delay the decoding.
 */
export async function preparePreview(uri: string) {
  if (prepared?.uri === uri) return void (await prepared.image)
  drop(prepared)
  // If decoding fails, the file may not have been downloaded yet. `decodePreview` tries again.
  const preparing: Prepared = {uri, image: decode(uri).catch(() => undefined)}
  prepared = preparing
  preparing.decoded = await preparing.image
  setTimeout(drop, KEPT, preparing)
}

/** Returns the prepared preview if it is already decoded, so that the first render can display it. */
export function takePreparedPreview(uri: string) {
  if (prepared?.uri !== uri || !prepared.decoded) return undefined
  const {decoded} = prepared
  prepared = undefined
  return decoded
}

export async function decodePreview(uri: string) {
  if (prepared?.uri !== uri) return decode(uri)
  const {image} = prepared
  prepared = undefined
  return (await image) ?? decode(uri)
}
