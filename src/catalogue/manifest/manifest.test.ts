import {expect, test} from 'vitest'

import {makeArticle, makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {EManifestFormat} from '#/core/config/reading-formats'

const manifest = new ManifestV1(makeManifest())

test.each(['', 'Z', '+14:00'])('returns the calendar day of the edition, even with the time zone "%s"', zone => {
  const {publicationDateTimezoneAgnostic} = new ManifestV1(makeManifest({publicationDate: `2024-03-05T04:00:00${zone}`}))
  expect(publicationDateTimezoneAgnostic).toEqual(new Date(2024, 2, 5))
})

test('finds pages by id, number and content', () => {
  expect([manifest.pageIdToPageIndex('13'), manifest.pageIdToPageIndex(13), manifest.pageIdToPageIndex(99)]).toEqual([
    2,
    2,
    undefined,
  ])
  expect(manifest.getPageByPublicationPageId('12')?.pageNumber).toBe(2)
  expect(manifest.getPagesContainingContent(1).map(page => page.pageNumber)).toEqual([1, 2])
  expect([-1, 0, 3, 4, undefined].map(index => manifest.getSectionNameOfPageIndex(index))).toEqual(['', 'News', '', '', ''])
  expect(manifest.getSectionNameOfPageId(13)).toBe('Sport')
})

test('finds pages by page number, even if the manifest lists them in another order', () => {
  const pages = [2, 1].map(pageNumber => ({publicationPageId: pageNumber * 100, pageNumber}))
  expect(new ManifestV1(makeManifest({pages})).pageIndexToPublicationPageId(0)).toBe(100)
})

test('finds the recording and the image of an article', () => {
  const contentItems = [
    {id: 5, contentItemType: 'audio/url'},
    {id: 6, contentItemType: 'audio/url', parameters: {url: 'https://a.example/6.mp3'}},
    {id: 7, contentItemType: 'sponsorImage/png'},
    {id: 8, contentItemType: 'image/png'},
  ]
  const content = [
    {...makeArticle(1), contentItems, representativeImage: {id: 8}},
    {...makeArticle(2), contentItems, representativeImage: {id: 7}},
    {contentId: 3, contentItems: [{id: 9, contentItemType: 'ad/url'}]},
  ]
  const edition = new ManifestV1(makeManifest({pages: [{publicationPageId: 1, pageNumber: 1, content}]}))
  expect([1, 3].map(id => edition.getAudioContentItem(id)?.id)).toEqual([6, undefined])
  expect([1, 2, 3].map(id => edition.getRepresentativeImage(id)?.id)).toEqual([8, undefined, undefined])
  expect([1, 3, 4].map(id => edition.isURLOnlyContent(id))).toEqual([false, true, false])
  expect(edition.downloadableContentItemIds).toEqual(['812-contentitem-8', '812-contentitem-8'])
})

test('gives the replica reader the paths of downloaded pages', () => {
  const {id, pages} = manifest.publication(new Set([12]))
  expect(id).toBe(812)
  const folder = manifest.publicationFolderPath
  expect(pages[1]).toMatchObject({pdfPath: `${folder}/page-12.pdf`, imagePath: `${folder}/preview-12.jpg`})
  expect(pages[0]).toMatchObject({publicationPageId: 11, pageNumber: 1, pdfPath: null, imagePath: null})
  const bundle = new ManifestV1(makeManifest({format: EManifestFormat.HTML_BUNDLE}))
  expect(() => bundle.publication(new Set())).toThrow('Not yet implemented for other format than REPLICA')
})

test('requires a reader engine for all formats except HTML bundles', () => {
  const without = (format: EManifestFormat) => parseManifestData(makeManifest({format, publicationAssets: []}))
  expect(without(EManifestFormat.HTML_BUNDLE).readerVersion).toBe('HTMLBundle')
  expect(() => without(EManifestFormat.REPLICA)).toThrow('No reader version found')
  expect(() => parseManifestData({...makeManifest(), format: null})).toThrow('unsupported format')
  expect(parseManifestData(makeManifest({manifestVersion: '2.0'}))).toMatchObject({version: '2.0', readerVersion: '4.2'})
})

test('treats null in a manifest like a missing field', () => {
  const content = [{contentId: 1, contentItems: null, contentAssets: null}]
  const pages = [
    {publicationPageId: 1, pageNumber: 1, pageCategory: null, card: {content: null}, pageAssets: null, content: null},
    {publicationPageId: 2, pageNumber: 2, content},
  ]
  const edition = parseManifestData({...makeManifest(), pages})
  expect(edition).toMatchObject({totalPages: 2, contents: [{contentId: 1}]})
  expect(edition.pages[0]).toEqual({publicationPageId: 1, pageNumber: 1, card: {}})
  const bundle = {...makeManifest({format: EManifestFormat.HTML_BUNDLE}), pages: null, publicationAssets: null}
  expect(parseManifestData(bundle).totalPages).toBe(0)
})

test('uses the numeric value of a page asset’s id in its file name', () => {
  const asset = {id: '0012', type: EAssetType.PDF}
  expect(manifest.getPageAssetId(asset)).toBe('812-page-12.pdf')
  expect(manifest.getPageResultingPath(asset)).toBe(`${manifest.publicationFolderPath}/page-12.pdf`)
  expect(manifest.getPageAssetId({id: '1', type: 'other'})).toBeUndefined()
})

const pageWith = (more: Partial<ManifestPage>) => ({pages: [{publicationPageId: 1, pageNumber: 1, ...more}]})
const withPageAsset = (id: string, type = EAssetType.PDF) =>
  pageWith({
    pageAssets: [
      {id: '1', type: EAssetType.PDF},
      {id, type},
    ],
  })
const withEditionAsset = (id: string | null, type: string) => {
  const others = makeManifest().publicationAssets!.filter(asset => asset.type !== type)
  return {publicationAssets: [...others, {id: id as string, type}]}
}
test.each([
  ['publicationId', {publicationId: ''}],
  ['publicationAssets[].id', withEditionAsset('..', EAssetType.NG_READER_ZIP)],
  ['publicationAssets[].id', withEditionAsset('', EAssetType.NG_READER_ZIP)],
  ['publicationAssets[].id', withEditionAsset('../x', EAssetType.COORDINATES_JSON)],
  ['publicationAssets[].id', withEditionAsset('../x', EAssetType.METADATA_JSON)],
  ['publicationAssets[].id', withEditionAsset('../x', EAssetType.HTML_BUNDLE_ZIP)],
  ['pages[].pageAssets[].id', withPageAsset('../1')],
  ['pages[].pageAssets[].id', withPageAsset('', EAssetType.HTML_BUNDLE_ZIP)],
  [
    'pages[].content[].contentAssets[].id',
    pageWith({content: [{contentId: 1, contentAssets: [{id: '../x', type: 'alb/html'}]}]}),
  ],
  ['pages[].pageIndexPath', pageWith({pageIndexPath: 'a/../../b.html'})],
])('rejects a manifest with an unsafe %s: %j', (field, changes) => {
  expect(() => parseManifestData(makeManifest(changes))).toThrow(`Manifest: ${field} `)
})

const address = 'https://cdn.example/toc.xml?v=3'
test.each([
  withEditionAsset(address, 'toc/xml'),
  withEditionAsset('', EAssetType.COORDINATES_JSON),
  withEditionAsset(null, EAssetType.COORDINATES_JSON),
  pageWith({pageAssets: [{id: address, type: 'thumbnail/webp'}]}),
  pageWith({content: [{contentId: 1, contentAssets: [{id: address, type: 'web/url'}]}]}),
  withPageAsset('', EAssetType.PREVIEW),
])('accepts unsafe ids in a manifest if they aren’t used as file names: %j', changes => {
  expect(() => parseManifestData(makeManifest(changes))).not.toThrow()
})

test.each([
  {promoted: 14, after: 1, order: [1, 4, 2, 3]},
  {promoted: 11, after: 3, order: [1, 2, 3, 4]},
  {promoted: 99, after: 1, order: [1, 2, 3, 4]},
])(
  'moving the page with the id $promoted after page number $after results in the page order $order',
  ({promoted, after, order}) => {
    const edition = new ManifestV1(makeManifest())
    edition.reorderPagesBasedOnPromotedContent([{publicationPageId: promoted, insertAfterPageNumber: after}])
    expect(edition.pages.map(page => page.pageNumber)).toEqual(order)
  },
)

test('can read an edition in the old manifest format, but not download it', () => {
  const pages = [{publicationPageId: 3, pageNumber: 1, pageCategory: 'News'}]
  const old = {
    contentPackageId: 40,
    publicationId: 812,
    nextGenReaderVersion: 17,
    publicationName: 'Old',
    publicationDate: '2019-01-02',
    pages,
  }
  const edition = parseManifestData(old)
  expect(edition).toMatchObject({
    version: '0.0',
    isNextGen: true,
    readerVersion: '17',
    coordinatesFilePath: '',
    metadataFilePath: '',
  })
  expect(edition.getPageAssetsIds(edition.pages[0]!)).toEqual(['812-3'])
  expect(edition.getHtmlPagePath(3)).toBe(`${edition.readerFolderPath}/40/page-3.html`)
  expect(edition.getContentItemUrl({id: 7, contentItemType: 'graphic/jpeg'})).toBe(`${edition.readerFolderPath}/40/Image-7.jpg`)
  expect(() => edition.getCardId(3)).toThrow('Method not implemented.')
  expect(() => (edition as ManifestVO).getPdfPagePath()).toThrow('ManifestV0 is DaziDar only and does not use pdfs.')
  expect(() => parseManifestData({...old, contentPackageId: ''})).toThrow('not allowed in a file path')
})

test('counts the files of an edition in the old manifest format', () => {
  const pictures = [1, 2].map(id => ({id, contentItemType: 'image/png'}))
  const pages = [
    {publicationPageId: 1, pageNumber: 1, card: {cardType: 'article'}, content: [{contentId: 1, contentItems: pictures}]},
    {publicationPageId: 2, pageNumber: 2},
    {publicationPageId: 3, pageNumber: 3},
  ]
  const facts = {contentPackageId: 40, publicationId: 812, publicationName: 'Old', publicationDate: '2019-01-02'}
  expect(new ManifestVO({...facts, nextGenReaderVersion: 17, pages}).getTotalNumberDownloadableFiles()).toBe(8)
})
