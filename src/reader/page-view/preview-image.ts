import {files} from '#/platform/files'

/** Straight from the file: its address would take the way through the service worker. */
const decode = async (uri: string) => createImageBitmap(new Blob([await files.readBytes(uri)]))

let prepared: {uri: string; image: Promise<ImageBitmap | undefined>} | undefined

/** Decodes the preview that will be shown first while the screen around it is still being put together. */
export function preparePreview(uri: string) {
  void prepared?.image.then(unused => unused?.close())
  // It may still be on its way to the device.
  prepared = {uri, image: decode(uri).catch(() => undefined)}
}

export async function decodePreview(uri: string) {
  if (prepared?.uri !== uri) return decode(uri)
  const {image} = prepared
  prepared = undefined
  return (await image) ?? decode(uri)
}
