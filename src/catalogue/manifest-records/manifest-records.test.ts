/*
 * Tests the functions for plain manifest records together, from adding the asset ids to building
 * paths, listing pages and reading files. Most tests share one printed edition, whose reader
 * version 4.2 and id 812 make up the expected folder. That record has to go through
 * `createManifest()` first, because the paths and file loaders use the ids that it adds. The last
 * test writes a real file into that folder.
 */
import {expect, test, vi} from 'vitest'

import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {createManifest, getPageContainingContent, getReplicaPage} from '#/catalogue/manifest-records/manifest-data'
import {getCoordinates, getMetadata} from '#/catalogue/manifest-records/manifest-files'
import {
  getReplicaPageIndexForWebviewPageIndex,
  getReplicaReaderPublication,
  getWebViewPublicationPages,
} from '#/catalogue/manifest-records/manifest-pages'
import * as paths from '#/catalogue/manifest-records/manifest-paths'
import {EManifestFormat} from '#/core/config/reading-formats'
import {createDirIfNotExists} from '#/core/file-system/directories'
import {writeFile} from '#/core/file-system/files'
import {getLogger} from '#/core/logging/logger'

const manifest = createManifest(makeManifest())
const folder = `${paths.getNextGenFolderPath()}/NG_4.2/812`

test('adds the ids of the reader engine, coordinates and metadata to a manifest', () => {
  const file = makeManifest({publicationDate: '2024-03-05T06:00:00+02:00'})
  // `toBe` compares identity: the ids must end up on the object that was passed in.
  expect(createManifest(file)).toBe(file)
  expect(file).toMatchObject({
    publicationDate: '2024-03-05T04:00:00.000Z',
    readerVersion: '4.2',
    coordinatesId: 'areas',
    metadataId: 'facts',
  })
  expect(() => createManifest(makeManifest({publicationDate: 'soon'}))).toThrow()
})

test('finds pages by page id and by the articles on them', () => {
  expect([getReplicaPage(manifest, 12)?.pageNumber, getReplicaPage(undefined, 12)]).toEqual([2, undefined])
  // Article 1 is also on the second page, but the search stops at the first match. Article 9 is on
  // no page.
  expect([1, 3, 9].map(id => getPageContainingContent(manifest, id)?.pageNumber)).toEqual([1, 3, undefined])
  const articles = getWebViewPublicationPages(manifest, 1)
  expect(articles.map(page => page.pageSource)).toEqual([20, 10, 30].map(id => `${folder}/content-${id}.html`))
  // The articles are listed as 2, 1, 3. Article 1 was listed on the second page, yet its index is
  // 0, because the lookup returns the first page that contains it. Index 3 is past the end of the
  // list and gives undefined.
  expect([0, 1, 2, 3].map(index => getReplicaPageIndexForWebviewPageIndex(manifest, articles, index))).toEqual([
    1,
    0,
    2,
    undefined,
  ])
  expect(getWebViewPublicationPages(manifest)).toEqual([])
})

test('stores the files of an edition inside the folder of its reader engine', () => {
  const bundle = {id: '05', type: 'HtmlBundle'}
  // The id is converted to a number for the file name, so `05` becomes `page-5.zip`.
  expect(paths.getPageResultingPath(manifest, bundle)).toBe(`${folder}/page-5.zip`)
  expect(paths.getPageAssetId(manifest, bundle)).toBeUndefined()
  expect(paths.getPublicationThumbnailRelativePath(manifest)).toBe('DaziDar/NG_4.2/812/preview-11.jpg')
  // The path is cut at the last `DaziDar` folder, and the result has no leading slash.
  expect(paths.relativizeNextGenPath('/a/DaziDar/b/DaziDar/c')).toBe('DaziDar/c')
  expect(paths.relativizeNextGenPath('/a/b')).toBeUndefined()
})

test('returns the paths of the downloaded pages and the link icons of a printed edition', () => {
  const contentItems = [{id: 1, contentItemType: 'ad/url', parameters: {url: 'https://a.example/', suggestedAction: 'openALB'}}]
  const pages = [{publicationPageId: 1, pageNumber: 1, content: [{contentId: 7, contentItems}]}]
  const edition = createManifest(makeManifest({publicationId: '0123', pages}))
  // In units of 1/100000, the area starts at 0.9 of the page's width and would end at 1.1, beyond
  // the right edge. The icon is expected at 0.9.
  const area = {contentId: 7, startX: 90_000, startY: 0, width: 20_000, height: 0}
  const coordinates = {pages: [{publicationPageId: 1, content: [area]}]}
  // Page 1 has a PDF but no preview on the device, hence the null `imagePath` below. Leaving out
  // `options` turns the icons off, while an empty object turns them on.
  const view = (options?: object) => getReplicaReaderPublication(edition, new Set([1]), new Set(), coordinates, options)
  // The numeric id loses the leading zero of `0123`, but the folder name keeps it.
  expect(view()).toMatchObject({id: 123, pages: [{pdfPath: expect.stringContaining('/0123/page-1.pdf'), imagePath: null}]})
  expect(view().pages[0]!.enrichmentCoordinates).toEqual([])
  expect(view({}).pages[0]!.enrichmentCoordinates).toMatchObject([{xCoordinatePage: 0.9}])
  const bundle = createManifest(makeManifest({format: EManifestFormat.HTML_BUNDLE}))
  expect(() => getReplicaReaderPublication(bundle, new Set(), new Set())).toThrow(
    'Not yet implemented for other format than REPLICA',
  )
})

test('logs a warning if a file can’t be read', async () => {
  // The spy works because `getLogger()` returns the same logger for the same name as in
  // `manifest-files`.
  const warn = vi.spyOn(getLogger('ORBEL_FORMATS'), 'warn').mockImplementation(() => {})
  await createDirIfNotExists(folder)
  await writeFile(paths.getCoordinatesFilePath(manifest, 'areas'), '{"pages":[]}')
  expect(await getCoordinates(manifest)).toEqual({pages: []})
  // Without assets there is no coordinates id, so nothing is read and no warning may follow.
  expect(await getCoordinates(createManifest(makeManifest({publicationAssets: []})))).toBeUndefined()
  expect(warn).not.toHaveBeenCalled()
  // This test writes no `facts.json`, so reading the metadata fails and causes the single warning.
  expect(await getMetadata(manifest)).toBeUndefined()
  expect(warn).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      action: 'FAILED_TO_LOAD_PUBLICATION_METADATA',
      debugInfo: {contentPackageId: 40, publicationId: 812, metadataId: 'facts'},
      orbel: {orbel_formats: {source: 'getMetadata'}},
    }),
  )
})
