/*
 * Serves the files of the content storage: some are read from the folder of prepared files, the
 * others are generated from the editions on request. A route translates the ids in the address
 * into a page, edition or story, and the helpers for this throw a 404 when nothing fits. The
 * result then goes through file, which adds the checksum and headers. Two wrappers surround the
 * handlers: withCookies guards all but the covers, and unlessKept answers repeated requests.
 */
import {createHash} from 'node:crypto'
import {readFile} from 'node:fs/promises'
import path from 'node:path'
import {gzipSync} from 'node:zlib'

import {contentFolder} from '#sandbox/content/library'
import {pictureFile} from '#sandbox/content/stories'
import {typeOf} from '#sandbox/http/application-files'
import {type Handler, notFound, Refusal, type Reply, type Routes} from '#sandbox/http/handler'
import type {Access} from '#sandbox/publisher/access'
import type {Editions} from '#sandbox/publisher/editions'
import {articlePage} from '#sandbox/publisher/files/article-page'
import {bundle} from '#sandbox/publisher/files/bundle'
import {editionPage} from '#sandbox/publisher/files/edition-page'
import {interactive, interactiveStory} from '#sandbox/publisher/files/interactive'
import {bundleName, manifest} from '#sandbox/publisher/files/manifest'
import {coordinates, metadata} from '#sandbox/publisher/files/metadata'
import {type ItemKind, pictureKinds, readItemId} from '#sandbox/publisher/ids'
import {engines} from '#sandbox/publisher/versions'

/**
 * In milliseconds. Browsers commonly treat a file without an explicit lifetime as fresh for a
 * tenth of its age, so an age of 24 hours gives about 2.4 hours.
 */
const A_DAY = 24 * 60 * 60 * 1000

/**
 * Returns a file with the checksum of its uncompressed content. The response also sets a cookie that has no function, as some
 * load balancers do. Because of `Last-Modified`, browsers cache the file for hours without revalidation.
 */
function file(name: string, body: Buffer): Reply {
  // The same checksum serves the app's own header and the ETag, so the ETag changes exactly when
  // the content does. The name only determines the content type.
  const checksum = createHash('md5').update(body).digest('hex')
  return {
    headers: {
      'Content-Type': typeOf(name),
      'x-amz-meta-orbel-md5-checksum': checksum,
      ETag: `"${checksum}"`,
      'Last-Modified': new Date(Date.now() - A_DAY).toUTCString(),
      'Set-Cookie': 'Storage-Machine=7; Path=/; HttpOnly; SameSite=Lax',
    },
    body,
  }
}

/** Returns status 304 if the client already has this version of the file. */
const unlessKept =
  (answer: Handler): Handler =>
  async call => {
    // The file is produced in full before the comparison, so a 304 saves the transfer but not the
    // work.
    const reply = await answer(call)
    // Relies on every reply having an ETag, which file ensures. Without one, a request that sends
    // no if-none-match would compare undefined with undefined and get a 304.
    return reply.headers?.ETag === call.headers['if-none-match'] ? {status: 304, headers: reply.headers} : reply
  }

async function made(name: string) {
  // A missing file becomes a 404. This also covers sizes in an address for which no picture was
  // prepared, because the sizes are not checked beforehand.
  const body = await readFile(path.join(contentFolder, 'made', name)).catch(() => undefined)
  if (!body) throw notFound(`file ${name}`)
  return file(name, body)
}

/**
 * Only an ending is passed as the name, since file needs nothing more to find the content type.
 */
const json = (value: unknown) => file('.json', Buffer.from(JSON.stringify(value)))
const html = (text: string) => file('.html', Buffer.from(text))

/**
 * Simulates files from some publishing tools: they start with a byte-order mark and are compressed, but the storage does not
 * declare the encoding.
 */
function packed(text: string): Reply {
  // The checksum is calculated here, over the text with its byte-order mark and before
  // compression. A client therefore has to unpack the file first and keep the mark when it
  // compares the checksum.
  const {headers, body} = html(`\ufeff${text}`)
  // The headers of the uncompressed page are kept, apart from the content type, which no longer
  // reveals that this is HTML.
  return {headers: {...headers, 'Content-Type': 'binary/octet-stream'}, body: gzipSync(body as Buffer)}
}

/**
 * The content storage. Covers are public. All other files require cookies, which the app receives with its download credentials.
 */
export function storageCalls(editions: Editions, access: Access): Routes {
  const withCookies =
    (answer: Handler): Handler =>
    call => {
      // Checked before the handler runs, so without valid cookies even a file that does not exist
      // gets a 403 and not a 404.
      if (!access.opens(call.headers.cookie))
        throw new Refusal(403, {error: 'The cookies of the download credentials are missing or expired.'})
      return answer(call)
    }

  // Returns the page together with its edition. It throws when there is none, so callers can use
  // the result without a check.
  const pageOf = (id: string | undefined) => {
    const found = editions.findPage(Number(id))
    if (!found) throw notFound(`page ${id}`)
    return found
  }
  const editionOf = (id: string | undefined) => {
    const edition = editions.find(Number(id))
    if (!edition) throw notFound(`publication ${id}`)
    return edition
  }
  // The number in the address encodes both a content id and the kind of item. The kind has to be
  // one of those expected by the route: the id of an author picture does not work in the route for
  // article pictures. The first expected kind names the item in the error.
  const itemOf = (item: string | undefined, ...expected: ItemKind[]) => {
    const {content, kind} = readItemId(Number(item))
    const story = editions.findContent(content)?.content.story
    if (!story || !kind || !expected.includes(kind)) throw notFound(`${expected[0]} ${item}`)
    return {story, kind}
  }
  // The address contains the page id, but the prepared files are named after the page's key. The
  // size may be written in capitals: LARGE leads to a file name ending in -large.jpg.
  const preview = (id: string | undefined, size: string) => made(`pages/${pageOf(id).page.key}-${size.toLowerCase()}.jpg`)

  // The patterns have to match the whole name. In a manifest name only the second number counts:
  // GetPublicationManifest-5-4012 returns the manifest of publication 4012, whatever the first
  // number is. The origin is passed on to the makers that need it.
  const jsonFiles: [RegExp, (id: string | undefined, origin: string) => unknown][] = [
    [/^GetPublicationManifest-\d+-(\d+)$/, (id, origin) => manifest(editionOf(id), origin)],
    [/^metadata-(\d+)$/, (id, origin) => metadata(editionOf(id), origin)],
    [/^coordinates-(\d+)$/, id => coordinates(editionOf(id))],
  ]

  // Used without withCookies, which is what makes the covers public.
  const cover: Handler = ({params}) => preview(params.page, params.size ?? '')

  const routes: Routes = {
    'GET /storage/data/{package}/covers/Preview-{size}-{page}.jpg': cover,
    // An app with several newspapers loads covers from this URL until it has opened a session. The response to that request
    // contains the URL of the storage.
    'GET /storage-{title}/data/{package}/covers/Preview-{size}-{page}.jpg': cover,
    'GET /{tenant}/Preview/640/900/{page}': ({params}) => preview(params.page, 'large'),

    'GET /storage/json/{name}.json': withCookies(({params, origin}) => {
      // The three patterns start differently, so at most one of them fits and their order does not
      // matter.
      for (const [pattern, make] of jsonFiles) {
        const match = pattern.exec(params.name ?? '')
        if (match) return json(make(match[1], origin))
      }
      throw notFound(`file ${params.name}.json`)
    }),
    'GET /storage/readers/{version}.zip': withCookies(({params}) => {
      // The version must be a known one, but all versions are answered with the same archive.
      if (!engines.some(engine => engine === params.version)) throw notFound(`reader engine ${params.version}`)
      return made('reader.zip')
    }),
    'GET /storage/pages/{page}.pdf': withCookies(({params}) => made(`pages/${pageOf(params.page).page.key}.pdf`)),
    'GET /storage/previews/{size}/{page}.jpg': withCookies(({params}) => preview(params.page, params.size ?? '')),
    'GET /storage/pages/{device}/{page}.html': withCookies(({params, origin}) => {
      // The device in the address is not evaluated: every device gets the same page.
      const {edition, page} = pageOf(params.page)
      return html(editionPage(edition, page, origin))
    }),
    'GET /storage/articles/{device}/{content}.html': withCookies(({params}) => {
      // Content without a story has no article page, so it is treated like an unknown id.
      const content = editions.findContent(Number(params.content))?.content
      if (!content?.story) throw notFound(`article ${params.content}`)
      return packed(articlePage(content, content.story))
    }),
    'GET /storage/images/{size}/{image}.jpg': withCookies(({params}) => {
      // The position of the kind in pictureKinds gives the number of the picture, counted from 1:
      // the kind at index 2 leads to picture 3 of the story. Reordering that list would therefore
      // change which picture an address returns.
      const {story, kind} = itemOf(params.image, ...pictureKinds)
      return made(`pictures/${pictureFile(story, pictureKinds.indexOf(kind) + 1)}-${params.size?.toLowerCase()}.jpg`)
    }),
    'GET /storage/images/{size}/{image}.png': withCookies(({params}) =>
      made(`pictures/${itemOf(params.image, 'author').story.key}-author.png`),
    ),
    'GET /storage/containers/{item}.zip': withCookies(({params}) => {
      // Just one story has an archive. Ids of other stories are refused even if they are of the
      // right kind.
      if (itemOf(params.item, 'interactive').story.key !== interactiveStory) throw notFound(`archive ${params.item}`)
      return file('.zip', interactive())
    }),
    'GET /storage/bundles/{name}.zip': withCookies(({params, origin}) => {
      // The publication id is the part after the last dash. It is only used to find the edition;
      // the whole name is then compared with the current bundle name, so a name that merely ends
      // in the right id gets a 404.
      const edition = editionOf(params.name?.split('-').at(-1))
      if (params.name !== bundleName(edition)) throw notFound(`bundle ${params.name}`)
      return file('.zip', bundle(edition, origin))
    }),
  }
  // Wrapped around all routes at once, outside the cookie check. A client without valid cookies
  // therefore gets a 403 even if it already has the file, because the error is thrown before the
  // ETags are compared.
  return Object.fromEntries(Object.entries(routes).map(([route, answer]) => [route, unlessKept(answer)]))
}
