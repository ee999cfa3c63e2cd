import {expect, test} from 'vitest'

import type {DownloadState, PublicationDownloadState} from '#/downloads/download.types'
import {makeEdition} from '#/downloads/edition-fixture'
import {selectPublicationIsReady} from '#/downloads/state/readiness-selectors'

const id = {downloadToken: 'T', contentPackageId: '5', publicationId: '12'}
const here = {isDownloaded: true}
const usual: Partial<DownloadState> = {
  nextGen: {'4.2': {isDownloaded: true, isUnzipped: true}},
  pages: {'12-page-1.pdf': here, '12-page-2.pdf': here},
  contentItems: {'12-facts': here, '12-areas': here},
}

const isReady = (state: Partial<DownloadState>, publication: PublicationDownloadState = {}, pageId?: number) =>
  selectPublicationIsReady(
    id,
    makeEdition(),
    2,
    pageId,
  )({download: {...usual, ...state, publications: {12: publication}} as DownloadState})

test.each<[string, Partial<DownloadState>, PublicationDownloadState, boolean]>([
  ['two pages and what all need', {}, {received: 5, total: 6}, true],
  ['one page', {pages: {'12-page-1.pdf': here}}, {}, false],
  ['an engine that isn’t unpacked', {nextGen: {'4.2': here}}, {}, false],
  ['no coordinates', {contentItems: {'12-facts': here}}, {}, false],
  [
    'a complete edition, whose files have no records any more',
    {nextGen: {}, pages: {}, contentItems: {}},
    {received: 6, total: 6},
    true,
  ],
  [
    'a complete edition of which one article was asked for',
    {nextGen: {}, pages: {}, contentItems: {}},
    {isDownloaded: true, received: 6, total: 6, isSingleArticleOpen: true},
    true,
  ],
  ['a complete download of one article', {pages: {}}, {received: 6, total: 6, isSingleArticleOpen: true}, false],
])('%s', (_name, state, publication, expected) => {
  expect(isReady(state, publication)).toBe(expected)
})

test('asking for a page that the edition lacks is an error', () => {
  expect(() => isReady({}, {}, 99)).toThrow('Page with publicationPageId 99 not found in manifest')
})
