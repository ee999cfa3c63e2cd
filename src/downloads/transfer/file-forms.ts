import {loadJsonAsset} from '#/catalogue/metadata-files'
import {startsLikeGzip} from '#/core/file-system/gzip'
import {toFileUri} from '#/core/file-system/paths'
import {files} from '#/platform/files'

const END = 1024

const isOtherPicture = (start: string) => /^(GIF8|RIFF[^]{4}WEBP|[^]{4}ftyp)/.test(start)
function isPicture(start: string, end: string) {
  if (start.startsWith('\xff\xd8')) return end.includes('\xff\xd9')
  return start.startsWith('\x89PNG') ? end.includes('IEND') : isOtherPicture(start)
}

/** What files of a kind begin and end with, each byte a character. Storages deliver other pictures under the name of a JPEG. */
const FORMS: Record<string, (start: string, end: string) => boolean> = {
  pdf: (start, end) => start.includes('%PDF-') && end.includes('%%EOF'),
  jpg: isPicture,
  jpeg: isPicture,
  png: isPicture,
  zip: (start, end) => start.startsWith('PK') && end.includes('PK\x05\x06'),
  json: (start, end) => /^(\xef\xbb\xbf)?\s*[[{]/.test(start) && /[\]}]\s*$/.test(end),
}

interface Ends {
  firstBytes?: Uint8Array
  lastBytes?: Uint8Array
}

async function readEnds(path: string): Promise<Required<Ends>> {
  const uri = toFileUri(path)
  const {size} = await files.getInfo(uri)
  const length = Math.min(size, END)
  const read = (position: number) => (length ? files.readBytes(uri, {position, length}) : new Uint8Array())
  return {firstBytes: await read(0), lastBytes: await read(size - length)}
}

/** Both kinds do that an edition has. Something else's message is JSON too. */
async function listsPages(path: string) {
  const content = await loadJsonAsset<object>(path)
  return Boolean(content) && ('Pages' in content! || !Object.keys(content!).length)
}

const toText = (bytes: Uint8Array) => String.fromCharCode(...bytes)

/**
 * Whether a file is what its name says, from its beginning to its end. The login page of a hotel's network comes as a
 * success too, and so does half a file.
 */
export async function hasItsForm(path: string, known: Ends = {}) {
  const extension = path.slice(path.lastIndexOf('.') + 1).toLowerCase()
  const isOfForm = FORMS[extension]
  if (!isOfForm) return true
  const {firstBytes, lastBytes} = known.firstBytes && known.lastBytes ? known : await readEnds(path)
  // A storage that compresses what it shouldn't would do so again.
  if (startsLikeGzip(firstBytes!)) return true
  return isOfForm(toText(firstBytes!), toText(lastBytes!)) && (extension !== 'json' || listsPages(path))
}
