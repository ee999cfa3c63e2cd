import {files} from '#/platform/files'

/** Reads the file directly. A request for its URL would go through the service worker. */
const decode = async (uri: string) => createImageBitmap(new Blob([await files.readBytes(uri)]))

interface Prepared {
  uri: string
  image: Promise<ImageBitmap | undefined>
  decoded?: ImageBitmap
}

let prepared: Prepared | undefined

/**
 * A prepared preview is discarded after this many milliseconds. A press that turned into a scroll opens nothing, and before the
 * next press the file may have been replaced by a new version.
 */
const KEPT = 2000

function drop(unused?: Prepared) {
  if (!unused || unused !== prepared) return
  prepared = undefined
  void unused.image.then(image => image?.close())
}

/** Decodes the first preview before the reader screen is rendered, which would delay the decoding. */
export async function preparePreview(uri: string) {
  if (prepared?.uri === uri) return void (await prepared.image)
  drop(prepared)
  // The file may not have been downloaded yet.
  const preparing: Prepared = {uri, image: decode(uri).catch(() => undefined)}
  prepared = preparing
  preparing.decoded = await preparing.image
  setTimeout(drop, KEPT, preparing)
}

/** Returns the prepared preview if it is already decoded, so that it is part of the first render. */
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
