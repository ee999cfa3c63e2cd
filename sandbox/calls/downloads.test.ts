/*
 * Tests downloads over HTTP against a running sandbox: get credentials, fill in the returned URL
 * patterns, fetch the files and check status, checksum and content. The tests share one sandbox,
 * one client and one session, so their order matters. The test that publishes new versions
 * restores the edition at its end, and the last test deletes the sessions, after which the shared
 * one is refused. Tests that read stored files start with `storage()`, which returns a fetch
 * function bound to its own cookies.
 */
import {createHash} from 'node:crypto'
import {gunzipSync} from 'node:zlib'

import {unzipSync} from 'fflate'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {createBackendClient} from '#sandbox/calls/backend-client'
import {type Sandbox, startSandbox} from '#sandbox/server'

let sandbox: Sandbox
let backend: ReturnType<typeof createBackendClient>
let session: {SessionId: string; UserId: number}
// Each step needs the one before: the client is made for the running sandbox, and the session is
// opened through the client.
beforeAll(async () => {
  sandbox = await startSandbox()
  backend = createBackendClient(sandbox)
  const {SessionInfo} = (await backend.openSession()).body
  session = {SessionId: SessionInfo.SessionId, UserId: SessionInfo.UserId}
})
afterAll(() => sandbox.close())

/**
 * Later spreads win, so a test can override a single field. `request({ContentPackageId: 1})` keeps
 * the valid session and changes only the package.
 */
const request = (body = {}) =>
  backend.inSession('Request_Download', {
    ContentPackageId: 5100,
    DownloadType: 'Manual',
    PaymentMethod: 'unknown',
    ...session,
    ...body,
  })
/**
 * `download` is unknown so that a test can also send text that isn't a number.
 */
const credentials = async (download: unknown = 1) =>
  backend.call(`GetDownloadCredentials/${session.UserId}/${session.SessionId}/${download}`)

/**
 * The cookies and patterns are read once and kept by the returned function. It goes on sending the
 * same cookies after they have expired, which the test of valid cookies relies on.
 */
async function storage() {
  const {body} = await credentials()
  const cookie = body.Cookies.map((text: string) => `${text};`).join('')
  return async (pattern: string, values: Record<string, unknown>) => {
    // Fills in the placeholders one after another. With `{PUBPAGE_ID: 710001}`, a pattern that
    // ends in `/pages/%PUBPAGE_ID%.pdf` becomes `/pages/710001.pdf`.
    const address = Object.entries(values).reduce((url, [name, value]) => url.replace(`%${name}%`, String(value)), body[pattern])
    const reply = await fetch(address, {headers: {Cookie: cookie}})
    const sent = Buffer.from(await reply.arrayBuffer())
    // 31 is the first byte of gzip data. Such files are unpacked first, because the checksum
    // header applies to the uncompressed content.
    const bytes = sent[0] === 31 ? gunzipSync(sent) : sent
    const checksum = reply.headers.get('x-amz-meta-orbel-md5-checksum')
    // Error replies are exempt, since some tests fetch files that they expect to be refused or
    // missing.
    if (reply.ok) expect(checksum).toBe(createHash('md5').update(bytes).digest('hex'))
    // Parsing waits until `json` is called, so PDF, image and ZIP files pass through as plain
    // bytes.
    return {status: reply.status, bytes, json: () => JSON.parse(bytes.toString())}
  }
}

/** Returns the URL pattern and its values for each file in a manifest. In the format "HtmlBundle", all pages are in one file. */
function filesOf(manifest: Record<string, never>): [string, Record<string, unknown>][] {
  const byType: Record<string, (id: string) => [string, Record<string, unknown>]> = {
    'nextGenReader/zip': id => ['NextGenReaderPattern', {NEXTGEN_VERSION: id}],
    'metadata/json': id => ['JsonPattern', {JSON_NAME: id}],
    'coordinates/json': id => ['JsonPattern', {JSON_NAME: id}],
    'asset/zip': id => ['ZipPattern', {ZIP_NAME: id}],
    'application/pdf': id => ['PdfPattern', {PUBPAGE_ID: id}],
    'preview/jpeg': id => ['PreviewPattern', {SIZENAME: 'LARGE', PUBPAGE_ID: id}],
    'text/html': id => ['HtmlPattern', {SIZENAME: 'phone', PUBPAGE_ID: id}],
    'alb/html': id => ['AlbHtmlPattern', {SIZENAME: 'tablet', ID: id}],
    'image/jpeg': id => ['ImagePattern', {SIZENAME: 'MEDIUM', IMAGE_ID: id}],
    'authorImage/png': id => ['ImagePngPattern', {SIZENAME: 'LARGE', IMAGE_ID: id}],
    'external/zip': id => ['HtmlContainerPattern', {CONTENT_ID: id}],
  }
  // The key combines kind and id. A file that is mentioned twice is fetched once, while the PDF
  // and the preview of one page, which share an id, both remain.
  const all = new Map<string, [string, Record<string, unknown>]>()
  // `JSON.stringify` is used only to walk the manifest: it calls the function for every nested
  // value, and its text is discarded. Returning `value` unchanged is what makes it descend
  // further.
  JSON.stringify(manifest, (_, value) => {
    const kind = value?.type ?? value?.contentItemType
    // Null values, objects without an id and kinds that aren't in the table give nothing here and
    // are skipped.
    const file = value?.id && byType[kind]?.(value.id)
    if (file) all.set(`${kind} ${value.id}`, file)
    return value
  })
  return [...all.values()]
}

test.each([
  {contentPackage: 5100, publication: 7100, format: 'Replica', pages: 24},
  {contentPackage: 5100, publication: 7200, format: 'Replica', pages: 7},
  {contentPackage: 5102, publication: 7102, format: 'DaziDar', pages: 12},
  {contentPackage: 5105, publication: 7105, format: 'HtmlBundle', pages: 12},
  {contentPackage: 5107, publication: 7107, format: 'Replica', pages: 2},
  {contentPackage: 5211, publication: 8111, format: 'Replica', pages: 4},
])(
  'all files of publication $publication exist and have the correct checksum',
  async ({contentPackage, publication, ...facts}) => {
    // The manifest is itself a stored file, so its checksum is verified in the same way as those
    // of the files it lists.
    const fetchFile = await storage()
    const name = `GetPublicationManifest-${contentPackage}-${publication}`
    const manifest = (await fetchFile('JsonPattern', {JSON_NAME: name})).json()
    expect(manifest).toMatchObject({manifestVersion: '1.0', contentPackageId: contentPackage, publicationId: publication})
    // Pages with a parent belong to another page and don't count towards the expected number.
    const pages = manifest.pages.filter((page: {parentPublicationPageId?: number}) => !page.parentPublicationPageId).length
    // `facts` holds what remains of the test case, which is the format and the number of pages.
    expect({format: manifest.format, pages}).toEqual(facts)
    for (const [pattern, values] of filesOf(manifest)) {
      const {status, bytes} = await fetchFile(pattern, values)
      // The pattern and values are the same on both sides. They are included so that a failure
      // shows which file was wrong.
      expect([pattern, values, status, bytes.length > 100]).toEqual([pattern, values, 200, true])
    }
  },
)

test('files of replaced pages are no longer available after a new version of an edition is published', async () => {
  const fetchFile = await storage()
  // Reads the manifest again on each call, because publishing changes it.
  const readManifest = async () => (await fetchFile('JsonPattern', {JSON_NAME: 'GetPublicationManifest-5107-7107'})).json()
  const publish = (change: string, more = {}) =>
    fetch(`${sandbox.url}sandbox/versions`, {method: 'PUT', body: JSON.stringify({publicationId: 7107, change, ...more})})
  // Besides the page ids and the engine, this checks that every file in the new manifest can be
  // fetched, so a new page without files would fail here.
  const expectVersion = async (pages: number[], engine: string) => {
    const manifest = await readManifest()
    expect(manifest.pages.map((page: {publicationPageId: number}) => page.publicationPageId)).toEqual(pages)
    expect(manifest.publicationAssets[0].id).toBe(engine)
    for (const [pattern, values] of filesOf(manifest)) expect((await fetchFile(pattern, values)).status).toBe(200)
  }
  // Without a page number, the change replaces the second page here: 710702 makes way for 710703,
  // and its PDF disappears.
  await publish('replace')
  await expectVersion([710701, 710703], '16')
  expect((await fetchFile('PdfPattern', {PUBPAGE_ID: 710702})).status).toBe(404)
  // The pages go from 701, 703 to 701, 704, 703 (last three digits), then to 701, 704 and finally
  // to 705, 704. The new page therefore comes after page 1, and each new page gets the next id.
  await publish('add', {page: 1})
  await publish('remove', {page: 3})
  await publish('replace', {page: 1})
  await publish('engine')
  await expectVersion([710705, 710704], '17')
  // Covers are fetched without cookies, unlike the page files.
  expect((await fetch(`${sandbox.url}storage/data/5107/covers/Preview-SMALL-710705.jpg`)).status).toBe(200)
  // Both changes are refused: page 1 can't be removed here, and page 3 doesn't exist in an edition
  // of two pages.
  expect((await publish('remove', {page: 1})).status).toBe(400)
  expect((await publish('replace', {page: 3})).status).toBe(400)

  // Restores the original pages and engine for the tests that follow.
  const editions = await (await fetch(`${sandbox.url}sandbox/versions`, {method: 'DELETE'})).json()
  expect(editions).toContainEqual(expect.objectContaining({publicationId: 7107, version: 7, pages: [710701, 710702]}))
  await expectVersion([710701, 710702], '16')
})

test('the coordinates and the metadata contain the same articles as the manifest', async () => {
  const fetchFile = await storage()
  const manifest = (await fetchFile('JsonPattern', {JSON_NAME: 'GetPublicationManifest-5101-7101'})).json()
  const articles = manifest.pages.flatMap((page: {content: {contentId: number}[]}) =>
    page.content.map(({contentId}) => contentId),
  )
  const {Pages} = (await fetchFile('JsonPattern', {JSON_NAME: 'coordinates-7101'})).json()
  const areas = Pages.flatMap((page: {Content: Record<string, number>[]}) => page.Content)
  // Both lists are sorted the same way, so the order doesn't matter, but a missing, extra or
  // repeated article does.
  expect(areas.map(({ContentId}: {ContentId: number}) => ContentId).toSorted()).toEqual(articles.toSorted())
  for (const {StartX, StartY, Width, Height} of areas) {
    // Start positions may be 0, but width and height must be at least 1, hence the subtraction.
    expect(Math.min(StartX, StartY, Width - 1, Height - 1)).toBeGreaterThanOrEqual(0)
    // Start and size together may reach 100,001. An area that starts at 40,000 can be 60,001 wide,
    // but not 60,002.
    expect(Math.max(StartX + Width, StartY + Height)).toBeLessThanOrEqual(100_001)
  }
  const metadata = (await fetchFile('JsonPattern', {JSON_NAME: 'metadata-7101'})).json()
  expect(metadata.Pages[0].Content[0].Metadata).toMatchObject({ContentReference: 'quillet-harbour-lease', NumberOfImages: 1})
})

test('the ZIP file of an edition contains all pages that are listed in the manifest', async () => {
  const fetchFile = await storage()
  const manifest = (await fetchFile('JsonPattern', {JSON_NAME: 'GetPublicationManifest-5105-7105'})).json()
  const files = unzipSync((await fetchFile('ZipPattern', {ZIP_NAME: 'publication-html-5105-7105'})).bytes)
  // The paths in the manifest must equal the names in the ZIP file exactly, including folders.
  for (const {pageIndexPath} of manifest.pages) expect(Object.keys(files)).toContain(pageIndexPath)
  const engine = unzipSync((await fetchFile('NextGenReaderPattern', {NEXTGEN_VERSION: 16})).bytes)
  // Reduces each name to its part before the first slash, so the engine must have exactly these
  // two folders and this one file at the top level.
  expect(new Set(Object.keys(engine).map(name => name.split('/')[0]))).toEqual(new Set(['css', 'fonts', 'page_handler_v4.js']))
})

test('the storage accepts only requests with valid cookies', async () => {
  const fetchFile = await storage()
  const page = {PUBPAGE_ID: 710001}
  expect((await fetch(`${sandbox.url}storage/pages/710001.pdf`)).status).toBe(403)
  expect((await fetch(`${sandbox.url}storage/data/5100/covers/Preview-SMALL-710001.jpg?v=1`)).status).toBe(200)
  expect((await fetchFile('PdfPattern', page)).status).toBe(200)
  // With valid cookies a missing page gives 404, so 403 is left for problems with the cookies.
  expect((await fetchFile('PdfPattern', {PUBPAGE_ID: 710099})).status).toBe(404)
  // `fetchFile` still holds the cookies from before this call, so the next request shows that they
  // have expired.
  await fetch(`${sandbox.url}sandbox/credentials`, {method: 'DELETE'})
  expect((await fetchFile('PdfPattern', page)).status).toBe(403)
  // Makes sure that the new credentials are issued in a later millisecond than the expiry.
  await new Promise(resolve => setTimeout(resolve, 2))
  expect((await (await storage())('PdfPattern', page)).status).toBe(200)
})

test('invalid download requests are rejected with an error code', async () => {
  const {body} = await request()
  expect(body).toEqual({Status: 'Succes', DownloadID: expect.any(Number)})
  // An unknown package is refused inside a normal reply, whereas an invalid field value gives
  // status 400.
  expect((await request({ContentPackageId: 1})).body.StatusMessage).toBe('E9')
  expect((await request({DownloadType: 'Secret'})).status).toBe(400)
  expect(await credentials('undefined')).toMatchObject({status: 403, body: 'GetDownloadCredential: E12'})

  const report = {
    ...session,
    ...{
      DownloadToken: 'ORBZKMREP',
      DownloadStatus: 'confirmed',
      DownloadId: body.DownloadID,
      DownloadType: 'Manual',
      FullDownloadTime: 3,
    },
    ...{TimeStamp: new Date().toISOString(), DownloadProgress: {Percentage: 100, Size: 5}},
  }
  expect((await backend.inSession('Confirm_Download', report)).status).toBe(200)
  // Only the status differs from the accepted report, so exactly one problem is expected.
  expect((await backend.inSession('Confirm_Download', {...report, DownloadStatus: 'done'})).body.problems).toHaveLength(1)

  // This has to stay at the end, because the shared session can't be used afterwards.
  await fetch(`${sandbox.url}sandbox/sessions`, {method: 'DELETE'})
  expect((await request()).body.StatusMessage).toBe('E1')
  expect((await credentials()).body).toBe('GetDownloadCredential: E1')
})
