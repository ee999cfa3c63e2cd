import {loadJsonAsset} from '#/catalogue/metadata-files'
import {startsLikeGzip} from '#/core/file-system/gzip'
import {toFileUri} from '#/core/file-system/paths'
import {files} from '#/platform/files'

const END = 1024

/** What files of a kind begin and end with, each byte a character. */
interface Form {
  begin: RegExp
  end?: RegExp
}

/** Storages deliver other pictures under the name of a JPEG. */
const PICTURES: Form[] = [
  {begin: /^\xff\xd8/, end: /\xff\xd9/},
  {begin: /^\x89PNG/, end: /IEND/},
  {begin: /^(GIF8|RIFF[^]{4}WEBP|[^]{4}ftyp)/},
]

const FORMS: Record<string, Form[]> = {
  pdf: [{begin: /%PDF-/, end: /%%EOF/}],
  jpg: PICTURES,
  jpeg: PICTURES,
  png: PICTURES,
  zip: [{begin: /^PK/, end: /PK\x05\x06/}],
  json: [{begin: /^(\xef\xbb\xbf)?\s*[[{]/}],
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

/** Both kinds do that an edition has. Something else's message is JSON too, and half a list is none. */
async function listsPages(path: string) {
  const content = await loadJsonAsset<object>(path)
  return Boolean(content) && ('Pages' in content! || !Object.keys(content!).length)
}

const toText = (bytes: Uint8Array) => String.fromCharCode(...bytes)

/** Whether a file begins as what its name says; with the last of it where it ends otherwise. */
export async function readForm(path: string, known: Ends = {}): Promise<{isOfItsKind: boolean; unusualEnd?: string}> {
  const extension = path.slice(path.lastIndexOf('.') + 1).toLowerCase()
  const forms = FORMS[extension]
  if (!forms) return {isOfItsKind: true}
  const {firstBytes, lastBytes} = known.firstBytes && known.lastBytes ? known : await readEnds(path)
  // A storage that compresses what it shouldn't would do so again.
  if (startsLikeGzip(firstBytes!)) return {isOfItsKind: true}
  const form = forms.find(({begin}) => begin.test(toText(firstBytes!)))
  if (!form || (extension === 'json' && !(await listsPages(path)))) return {isOfItsKind: false}
  const end = toText(lastBytes!)
  return {isOfItsKind: true, unusualEnd: !form.end || form.end.test(end) ? undefined : end}
}

/**
 * Whether a file is what its name says, from its beginning to its end. The login page of a hotel's network comes as a
 * success too, and so does half a file.
 */
export async function hasItsForm(path: string) {
  const {isOfItsKind, unusualEnd} = await readForm(path)
  return isOfItsKind && unusualEnd === undefined
}
