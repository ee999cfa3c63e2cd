import {files} from '#/platform/files'

/** Reads the file directly, because a request for its URL would have to pass through the service worker. */
const decode = async (uri: string) => createImageBitmap(new Blob([await files.readBytes(uri)]))

interface PreparedPreview {
  uri: string
  decoding: Promise<ImageBitmap | undefined>
  /** The result of `decoding`. */
  image?: ImageBitmap
}

let preparedPreview: PreparedPreview | undefined

/**
 * Milliseconds after which an unused preview is discarded, because an update of the edition may replace its file. Previews are
 * prepared as soon as the user touches an edition, even if the touch becomes a scroll.
 */
const DISCARD_AFTER_MILLIS = 2000

/** Frees the memory of the prepared preview. Does nothing if the preview has been taken for display or replaced. */
function discardIfUnused(preview?: PreparedPreview) {
  if (!preview || preview !== preparedPreview) return
  preparedPreview = undefined
  void preview.decoding.then(image => image?.close())
}

/**
 * Decodes the preview of the first page. Called before the reader screen is rendered, because rendering would delay the decoding.
 */
export async function preparePreview(uri: string) {
  if (preparedPreview?.uri === uri) return void (await preparedPreview.decoding)
  discardIfUnused(preparedPreview)
  // If decoding fails, the file may not have been downloaded yet. `decodePreview` tries again.
  const newPreview: PreparedPreview = {uri, decoding: decode(uri).catch(() => undefined)}
  preparedPreview = newPreview
  // The first render can't wait for a promise, so `takePreparedPreview` needs the image itself.
  newPreview.image = await newPreview.decoding
  setTimeout(discardIfUnused, DISCARD_AFTER_MILLIS, newPreview)
}

/** Returns the prepared preview if it is already decoded, so that the first render can display it. */
export function takePreparedPreview(uri: string) {
  if (preparedPreview?.uri !== uri || !preparedPreview.image) return undefined
  const {image} = preparedPreview
  preparedPreview = undefined
  return image
}

export async function decodePreview(uri: string) {
  if (preparedPreview?.uri !== uri) return decode(uri)
  const {decoding} = preparedPreview
  preparedPreview = undefined
  return (await decoding) ?? decode(uri)
}
