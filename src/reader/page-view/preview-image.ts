import {files} from '#/platform/files'

/** Straight from the file: its address would take the way through the service worker. */
const decode = async (uri: string) => createImageBitmap(new Blob([await files.readBytes(uri)]))

interface Prepared {
  uri: string
  image: Promise<ImageBitmap | undefined>
  decoded?: ImageBitmap
}

let prepared: Prepared | undefined

/** A press that became a scroll opens nothing; by the next one the file may be another version's. */
const KEPT = 2000

function drop(unused?: Prepared) {
  if (!unused || unused !== prepared) return
  prepared = undefined
  void unused.image.then(image => image?.close())
}

/** Decodes the preview that will be shown first before its screen is put together, which would hold it up. */
export async function preparePreview(uri: string) {
  if (prepared?.uri === uri) return void (await prepared.image)
  drop(prepared)
  // It may still be on its way to the device.
  const preparing: Prepared = {uri, image: decode(uri).catch(() => undefined)}
  prepared = preparing
  preparing.decoded = await preparing.image
  setTimeout(drop, KEPT, preparing)
}

/** The prepared picture, when it is decoded already: it can be in the very first drawing. */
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
