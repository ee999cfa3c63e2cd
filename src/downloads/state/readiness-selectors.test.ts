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
  ['opens with two pages and the files that all pages need', {}, {received: 5, total: 6}, true],
  ['doesn’t open with only one of two pages', {pages: {'12-page-1.pdf': here}}, {}, false],
  ['doesn’t open before the reader engine is unpacked', {nextGen: {'4.2': here}}, {}, false],
  ['doesn’t open without coordinates', {contentItems: {'12-facts': here}}, {}, false],
  [
    'opens a complete edition, whose files have no records',
    {nextGen: {}, pages: {}, contentItems: {}},
    {received: 6, total: 6},
    true,
  ],
  [
    'opens a complete edition after a request for a single article',
    {nextGen: {}, pages: {}, contentItems: {}},
    {isDownloaded: true, received: 6, total: 6, isSingleArticleOpen: true},
    true,
  ],
  [
    'doesn’t open an edition of which only an article is complete',
    {pages: {}},
    {received: 6, total: 6, isSingleArticleOpen: true},
    false,
  ],
])('opening an edition during its download: %s', (_name, state, publication, expected) => {
  expect(isReady(state, publication)).toBe(expected)
})

test('throws an error for a page that the edition doesn’t contain', () => {
  expect(() => isReady({}, {}, 99)).toThrow('Page with publicationPageId 99 not found in manifest')
})
