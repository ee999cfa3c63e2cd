import {expect, test} from 'vitest'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createRootReducer} from '#/core/store/root-reducer'
import {stateChangedInOtherWindow} from '#/core/store/shared-state'
import * as actions from '#/downloads/actions'
import type {PublicationDownloadState} from '#/downloads/download.types'
import {downloadSlice} from '#/downloads/state/download-state'
import {
  selectDownloadPublicationIdentifiersMemo,
  selectDownloadPublicationProgressFraction,
  selectFullyDownloadedPublicationIdentifiers,
  selectHasLatestVersion,
} from '#/downloads/state/publication-selectors'

const id: PublicationIdentifier = {downloadToken: 'T', contentPackageId: '5', publicationId: '12'}

const after = (record: PublicationDownloadState | undefined, ...steps: Parameters<typeof downloadSlice.reducer>[1][]) => {
  const start = downloadSlice.reducer(undefined, {type: 'START'})
  return steps.reduce(downloadSlice.reducer, {...start, publications: record ? {12: record} : {}})
}

const started = actions.setDownloadPublicationStart({id})
const finished = actions.finishedDownloadPublication({id, version: 3})

test.each<[string, PublicationDownloadState | undefined, Parameters<typeof downloadSlice.reducer>[1], PublicationDownloadState]>([
  [
    'deletes the error and keeps the count when a download starts',
    {error: 'E', received: 7, version: 2},
    started,
    {received: 7, version: 2},
  ],
  [
    'counts from 0 for a whole edition after a single article',
    {isSingleArticleOpen: true, received: 7, version: 2},
    started,
    {received: 0, version: undefined, isSingleArticleOpen: false},
  ],
  [
    'counts from 0 for a single article, and keeps the known list token, which its link doesn’t contain',
    {received: 7, version: 2, downloadToken: 'T'},
    actions.setDownloadPublicationStart({id: {...id, downloadToken: ''}, isSingleArticleOpen: true}),
    {received: 0, version: undefined, downloadToken: 'T'},
  ],
  [
    'records a finished edition as downloaded',
    {isDownloading: true},
    finished,
    {isDownloaded: true, isDownloading: false, version: 3},
  ],
  [
    'keeps the version when missing files were fetched',
    {isDownloading: true, renewal: {part: 'lostFiles', before: {isDownloaded: true, version: 2}}},
    finished,
    {isDownloaded: true, version: 2},
  ],
  [
    'records the version when missing files were fetched for an edition without a version',
    {isDownloading: true, renewal: {part: 'lostFiles', before: {}}},
    finished,
    {isDownloaded: true, version: 3},
  ],
  [
    'doesn’t record an edition as downloaded after a single article',
    {isSingleArticleOpen: true},
    finished,
    {isDownloaded: undefined, version: 3},
  ],
  ['counts the first file from 1', {received: undefined}, actions.increaseReceivedDownloadPublication(id), {received: 1}],
])('the download reducer %s', (_name, record, action, expected) => {
  expect(after(record, action).publications[12]).toMatchObject(expected)
  expect(after(record, action).publications[12]?.error).toBeUndefined()
})

test.each([
  ['lostFiles', true],
  ['everything', false],
] as const)('fetching "%s" again keeps the start of the retention period: %s', (part, isKept) => {
  const renewal = actions.renewPublication({id, part})
  const {publications} = after({isDownloaded: true, askedAt: 5}, started, renewal, finished)
  expect(publications[12]?.askedAt === 5).toBe(isKept)
})

test.each([
  ['stays in the list of downloaded editions', true, [id]],
  ['isn’t added to it before it is complete', undefined, []],
])('an edition that is downloaded again %s', (_what, isDownloaded, expected) => {
  const renewal = actions.renewPublication({id, part: 'everything'})
  const download = after({...id, isDownloaded}, started, renewal)
  expect(selectFullyDownloadedPublicationIdentifiers({download})).toEqual(expected)
})

test('deletes the file records of an edition, but not those of editions with similar ids', () => {
  const ids = ['12-page-1.pdf', '123-page-1.pdf']
  const state = after(undefined, ...ids.map(actions.downloadPageSuccess), actions.deletePagesForPublication('12'))
  expect(Object.keys(state.pages)).toEqual(['123-page-1.pdf'])
})

test('resets the error and the "unpacked" mark of a file that is fetched again', () => {
  const unzipped = after(undefined, actions.downloadNextGenSuccess('4'), actions.setNextGenUnzipped('4'))
  expect(unzipped.nextGen[4]).toEqual({isDownloaded: true, isUnzipped: true})
  const failed = downloadSlice.reducer(unzipped, actions.downloadNextGenFail({id: '4', error: 'E'}))
  expect(failed.nextGen[4]).toEqual({isDownloaded: true, isUnzipped: true, error: 'E'})
  expect(downloadSlice.reducer(failed, actions.downloadNextGenStart('4')).nextGen[4]).toEqual({isDownloaded: false})
})

test('marks interrupted downloads as stopped after a restart', () => {
  const stored = {publications: {12: {isDownloading: true, received: 4}}, pages: {a: {isDownloaded: true}}}
  const state = downloadSlice.restore(stored)
  expect(state.publications[12]).toEqual({isDownloading: false, received: 4})
  expect([state.pages, state.cards]).toEqual([stored.pages, {}])
})

test.each<[string, object, object]>([
  [
    'is complete',
    {publications: {12: {isDownloaded: true, received: 9, total: 9, version: 3}}},
    {isDownloaded: true, version: 3},
  ],
  ['has more files', {publications: {12: {received: 8, total: 9}}, pages: {'12-1.pdf': {isDownloaded: true}}}, {}],
  ['was removed', {}, {}],
])('keeps the progress of a running download when another window reports that the edition %s', (_name, stored, news) => {
  const reducer = createRootReducer([downloadSlice])
  const file = actions.downloadPageSuccess('12-2.pdf')
  const running = after({isDownloading: true, received: 2, total: 9}, file)
  const before = {download: downloadSlice.restore(running)}
  const exchange = {syncedState: {download: running}, fileBefore: before, fileNow: {download: downloadSlice.restore(stored)}}
  const merged = reducer({download: running} as never, stateChangedInOtherWindow(exchange)) as unknown as {
    download: typeof running
  }
  const {publications, pages} = merged.download
  expect(publications).toEqual({12: {isDownloading: true, received: 2, total: 9, ...news}})
  expect(pages).toMatchObject({'12-2.pdf': {isDownloaded: true}})
})

test.each<[number | string | undefined, number | undefined, boolean]>([
  ['12', 11, false],
  ['11', 11, true],
  [undefined, 11, true],
  ['new', 11, true],
  ['12', undefined, true],
])(
  'treats an edition as up to date if the catalogue has version %s and the device has version %s: %s',
  (version, stored, isCurrent) => {
    const lists = {isLoading: false, dict: {T: {5: {version}}}} as never
    const state = {...{download: after({isDownloaded: true, version: stored})}, contentPackagePublications: lists}
    expect(selectHasLatestVersion(id)(state)).toBe(isCurrent)
  },
)

test('counting a received file changes the progress, but not the list of editions', () => {
  const before = {download: after({downloadToken: 'T', contentPackageId: '5', received: 1, total: 3})}
  const later = {download: downloadSlice.reducer(before.download, actions.increaseReceivedDownloadPublication(id))}
  expect([before, later].map(state => selectDownloadPublicationProgressFraction(state, id))).toEqual([0.33, 0.67])
  expect(selectDownloadPublicationIdentifiersMemo(later)).toBe(selectDownloadPublicationIdentifiersMemo(before))
  expect(selectDownloadPublicationIdentifiersMemo(later)).toEqual([id])
})

test.each([
  ['delays the write after a received page, because the next run finds the file', actions.downloadPageSuccess('12-a.zip'), true],
  ['writes the record of an unpacked bundle immediately', actions.setHTMLBundleUnzipped('12-a.zip'), false],
  ['writes the record of an unpacked reader engine immediately', actions.setNextGenUnzipped('5'), false],
  ['delays the write after the start of a transfer', actions.downloadNextGenStart('5'), true],
  ['delays the write after a small archive was unpacked', actions.setContentUnzipped('12-a.zip'), true],
])('persistence of the download state: %s', (_what, step, canWriteLater) => {
  const before = after({received: 1}, actions.downloadPageStart('12-a.zip'))
  expect(downloadSlice.canWriteLater(before, downloadSlice.reducer(before, step))).toBe(canWriteLater)
})
