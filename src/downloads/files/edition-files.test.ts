import {expect, test} from 'vitest'

import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {EManifestFormat} from '#/core/config/reading-formats'
import {makeEdition, makePage} from '#/downloads/edition-fixture'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'

type Options = Parameters<typeof getAllDownloadableAssets>[1]

const list = (more?: Partial<RawManifest>, options?: Options) =>
  getAllDownloadableAssets(makeEdition(more), options).map(file => file.stateId)

const picture = {id: 70, contentItemType: 'image/jpeg'}
const article = (contentId: number) => ({
  contentId,
  contentItems: [picture],
  contentAssets: [{id: String(contentId), type: 'alb/html'}],
})

test('lists the files of an edition without duplicates: first those that all pages need, then page by page', () => {
  const pages = [makePage(1, {content: [article(8)]}), makePage(2, {content: [article(8), article(9)]})]
  expect(list({pages})).toEqual([
    '4.2',
    '12-facts',
    '12-areas',
    '12-page-1.pdf',
    '12-contentitem-70',
    '12-content-8.html',
    '12-page-2.pdf',
    '12-content-9.html',
  ])
})

test.each<[string, Partial<RawManifest>, Options, string[]]>([
  ['lists only the files of one page', {}, {publicationPageId: 2}, ['4.2', '12-facts', '12-areas', '12-page-2.pdf']],
  ['lists nothing for an edition without pages', {pages: []}, {}, []],
  [
    'lists a promoted page directly after the page it belongs to',
    {},
    {metadataAlreadyDownloaded: true, promotedContentInsertions: [{publicationPageId: 3, insertAfterPageNumber: 1}]},
    ['4.2', '12-areas', '12-page-1.pdf', '12-page-3.pdf', '12-page-2.pdf'],
  ],
  [
    'lists no reader engine or coordinates for a bundle',
    {format: EManifestFormat.HTML_BUNDLE, publicationAssets: [{id: 'all', type: 'asset/zip'}], pages: [makePage(1)]},
    {},
    ['12-all.zip', '12-page-1.pdf'],
  ],
  [
    'lists a card only for pages without a preview',
    {
      pages: [
        makePage(1, {card: {cardType: 'Thumbnail'}}),
        makePage(2, {card: {}, pageAssets: [{id: '2', type: 'preview/jpeg'}]}),
        makePage(3, {card: {cardType: 'article'}, pageAssets: []}),
      ],
    },
    {metadataAlreadyDownloaded: true},
    ['4.2', '12-areas', '12-page-1.pdf', '12-1', '12-preview-2.jpg'],
  ],
])('files to download: %s', (_name, more, options, expected) => {
  expect(list(more, options)).toEqual(expected)
})

test.each<[string, Partial<RawManifest>]>([
  ['an empty publication id', {publicationId: ''}],
  ['a reader engine outside its folder', {publicationAssets: [{id: '..', type: 'nextGenReader/zip'}]}],
  ['a page file in another folder', {pages: [makePage(1, {pageAssets: [{id: '../1', type: 'asset/zip'}]})]}],
  ['an entry file outside the bundle', {pages: [makePage(1, {pageIndexPath: 'a/../../b.html'})]}],
])('rejects a manifest with %s', (_name, more) => {
  expect(() => makeEdition(more)).toThrow(/^Manifest: /)
})
