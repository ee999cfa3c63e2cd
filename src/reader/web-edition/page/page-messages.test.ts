import {beforeAll, beforeEach, expect, test, vi} from 'vitest'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import {makeState} from '#/catalogue/publication-lists/list-fixture'
import {createStore} from '#/core/store/create-store'
import {defineSlice} from '#/core/store/slice'

import {isFromPage} from './page-uri'
import {type MessageContext, handlePageMessage} from './page-messages'
import {decodeAndSanitizeSharingField, escapeUrl} from './parse-message'

const folder = '/device/data/data/DaziDar/NG_15/7102'
const manifest = {publicationFolderPath: folder, publicationDateTimezoneAgnostic: new Date(2026, 11, 25)} as AManifest
const image = {id: 1, contentItemType: 'image/jpeg', position: 2, caption: 'Sea'}
const page = {
  publicationPageId: 3,
  content: [
    {contentId: 30, contentItems: [image, {...image, id: 2, position: 1}, {...image, id: 4, contentItemType: 'authorImage/png'}]},
  ],
  getContentItemUrl: ({id}) => `${folder}/Image-${id}.jpg`,
} as WebViewPublicationPage
const metadata = {
  getPageByPageReference: (reference: string) => (reference === 'sport' ? {publicationPageId: 9} : undefined),
} as AMetadata

const openTeaser = vi.fn()
const host = {openArticleViewer: vi.fn(), openImages: vi.fn()}
const storeArticleData = vi.fn()
const id = {publicationId: '7102', contentPackageId: '5102', downloadToken: ''}
const asking: MessageContext = {
  id,
  manifest,
  metadata,
  page,
  host,
  openTeaser,
  isSinglePage: false,
  forwardToBridge: vi.fn(),
  storeArticleData,
}
const say = (message: unknown) => handlePageMessage(typeof message === 'string' ? message : JSON.stringify(message), asking)
const ask = (type: string, payload: unknown) => say({type, payload, id: 'a', timestamp: 1, version: '1.0'})

const {contentPackagePublications} = makeState([])
const lists = defineSlice({name: 'contentPackagePublications', reducer: () => contentPackagePublications, stored: 'no'})
beforeAll(() => void createStore({slices: [lists], *rootFlow() {}}))
beforeEach(() => void vi.clearAllMocks())

test('opens a page, an article or an image when a web page requests it', () => {
  say(encodeURIComponent(encodeURIComponent('{"messageName":"openTeaser","data":{"PublicationPageId":"7"}}')))
  expect(openTeaser).toHaveBeenCalledWith(7, 3)
  ask('GO_TO_PAGE_REQUEST', {pageReference: 'sport'})
  ask('GO_TO_PAGE_REQUEST', {pageReference: 'of another edition'})
  expect(host.openArticleViewer.mock.calls).toEqual([[9]])
  say({messageName: 'openImageViewer', data: {ContentId: '30'}})
  expect(host.openImages.mock.calls[0]?.[0].imagesUri).toEqual([2, 1].map(name => `file://${folder}/Image-${name}.jpg`))
})

test('rejects image paths outside the folder of the edition', () => {
  const images = ['./Image-1.jpg', '../../../state.json', 'a/../../b.jpg', 'pictures/2.jpg'].map(path => ({path}))
  ask('OPEN_IMAGE_VIEWER_REQUEST', {images, activeIndex: 3})
  const [{imagesUri, activeIndex}] = host.openImages.mock.calls[0]!
  expect(imagesUri).toEqual([`file://${folder}/./Image-1.jpg`, '', '', `file://${folder}/pictures/2.jpg`])
  expect(activeIndex).toBe(3)
  ask('OPEN_IMAGE_VIEWER_REQUEST', {images: []})
  expect(host.openImages).toHaveBeenCalledTimes(1)
})

test('replaces the placeholder for percent signs in the text of an article', () => {
  const mark = '{{PERC_SIGN}}'
  say({messageName: 'articleData', data: {titles: [`Up 3${mark}, then 4${mark}`], content: 'Text'}})
  const title = 'Up 3%, then 4%'
  expect(storeArticleData).toHaveBeenCalledWith({originalTitle: title, trackTitle: title, content: 'Text'})
})

test.each(['no message', 'null', '7', '{"messageName":"openTeaser"}', '%'])('ignores the invalid message "%s"', text => {
  expect(() => say(text)).not.toThrow()
})

test.each([
  ['accepts messages from the page itself', `file://${folder}/page-3.html`, true],
  ['accepts messages from another page of the edition', `file://${folder}/page-4.html`, true],
  ['rejects messages from a linked website', 'https://example.org/', false],
  ['rejects messages from another file of the device', 'file:///device/data/state.html', false],
  ['rejects messages from a path that leaves the folder', `file://${folder}/../../other.html`, false],
])('the sender check %s', (_, sender, may) => expect(isFromPage(sender, `file://${folder}/page-3.html`, manifest)).toBe(may))

test('escapes shared URLs and decodes shared texts', () => {
  expect(escapeUrl('https://a.org/two words?x=%20&y=50%')).toBe('https://a.org/two%20words?x=%20&y=50%25')
  expect(decodeAndSanitizeSharingField('Caf%C3%A9%0A ')).toBe('Café')
  expect(decodeAndSanitizeSharingField(' 50% off\n')).toBe('50% off')
})
