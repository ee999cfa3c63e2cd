import type {Action} from '@reduxjs/toolkit'
import {fork, take} from 'redux-saga/effects'
import {beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {EDownloadType} from '#/backend/downloads/download-enums'
import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {makeIssue} from '#/catalogue/publication-lists/list-fixture'
import {fetchPublicationsSuccess, showPublication} from '#/catalogue/publication-lists/publication-list-actions'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import {removePublicationManifest, storePublicationManifestData} from '#/catalogue/stored-manifests'
import {isInternetAccessible} from '#/core/device/connection-info'
import {storePublicationLastReadPageIndex} from '#/core/device-keys/reading-positions'
import {toFileUri} from '#/core/file-system/paths'
import {registerNavigationContainer} from '#/core/navigation/container'
import {provide} from '#/core/extension-points'
import {devSettingsSlice} from '#/core/settings/developer-settings'
import {settingsSlice} from '#/core/settings/reader-settings'
import {createStore} from '#/core/store/create-store'
import {Store} from '#/core/store/store'
import * as actions from '#/downloads/actions'
import {showSingleArticle} from '#/downloads/show/article-opener'
import {openEditionFlows} from '#/downloads/show/open-edition-flows'
import {downloadSlice} from '#/downloads/state/download-state'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {alertQueue} from '#/platform/alert-queue'
import {files} from '#/platform/files'

let seen: Action[] = []
let route = 'Home'
const navigate = vi.fn()
const openArticle = vi.fn()

const idOf = (publicationId: string) => ({downloadToken: 'A', contentPackageId: '40', publicationId})
let id = idOf('0')
let nextId = 1000

const dispatch = (action: Action) => Store.dispatch(action)
const typesSeen = () => seen.map(({type}) => type)
/** Waits until all sagas are idle. */
const settle = () => new Promise(resolve => setTimeout(resolve, 30))

const complete = (edition = id) => dispatch(actions.setTotalDownloadPublication({id: edition, payload: {received: 5, total: 5}}))

/** Dispatches a request as the publication queue does. */
async function ask(more: {isSingleArticleOpen?: boolean; filters?: {contentId: number}} = {}) {
  const request = {
    id,
    downloadType: EDownloadType.MANUAL_DOWNLOAD,
    openAfterDownloading: true,
    isUpdate: false,
  }
  await dispatch(actions.downloadAndOpenPublication({...request, ...more}))
  await vi.waitFor(() => expect(typesSeen()).toContain('DL_PUB_START'))
}
const authorise = () => dispatch({type: 'ADD_DOWNLOAD_IN_PROGRESS', payload: {publicationId: id, downloadId: 1}} as Action)

beforeAll(async () => {
  function* rootFlow() {
    yield fork(openEditionFlows)
    while (true) seen.push(yield take('*'))
  }
  const slices = [contentPackagePublicationsSlice, downloadSlice, settingsSlice, devSettingsSlice]
  createStore({slices, rootFlow})
  await Store.waitUntilStoreIsLoaded()
  registerNavigationContainer({
    isReady: () => true,
    getRootState: () => undefined,
    getCurrentRoute: () => ({name: route}),
    navigate,
    reset: vi.fn(),
  })
  provide(showSingleArticle, openArticle).register()
})

beforeEach(async () => {
  for (const alert of alertQueue.getAll()) alertQueue.press(alert, alert.buttons[0]!)
  id = idOf(String(nextId++))
  route = 'Home'
  vi.clearAllMocks()
  await storePublicationManifestData(id.publicationId, makeManifest({publicationId: id.publicationId}))
  seen = []
})

test('opens a downloaded edition at the last read page', async () => {
  await complete()
  await storePublicationLastReadPageIndex(id.publicationId, 2)
  await dispatch(showPublication(id))
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledOnce())
  const params = {publicationIdentifier: id, startPageIndex: 2, navigatedFromTableOfContents: false}
  expect(navigate).toHaveBeenCalledWith('Viewer', params)
  expect(typesSeen()).not.toContain('ADD_PUB_TO_QUEUE')
})

/** Stores a complete edition that is listed in the catalogue. Returns the folder of the edition. */
async function storeWithPages(version = 1) {
  const {publicationId, contentPackageId, downloadToken} = id
  const issue = makeIssue(contentPackageId, 1, {version, downloadToken, publications: {[publicationId]: {}}})
  const list = {currentSelectedDownloadTokens: new Set([downloadToken]), downloadedPublications: [], downloadToken}
  await dispatch(fetchPublicationsSuccess({...list, contentPackagePublications: {[contentPackageId]: issue}}))
  const pageAssets = [{id: '11', type: EAssetType.PDF}]
  const publicationAssets = [{id: '4.2', type: EAssetType.NG_READER_ZIP}]
  const data = makeManifest({publicationId, publicationAssets, pages: [{publicationPageId: 11, pageNumber: 1, pageAssets}]})
  await storePublicationManifestData(publicationId, data)
  const folder = toFileUri(parseManifestData(data).publicationFolderPath)
  await files.makeFolder(folder)
  await files.writeText(`${folder}/page-11.pdf`, '%PDF')
  await complete()
  await dispatch(actions.finishedDownloadPublication({id, version: 1}))
  return folder
}

const losePage = (folder: string) => files.deletePath(`${folder}/page-11.pdf`)

test.each([
  {what: 'nothing', lose: () => undefined, opens: true, fetches: false},
  {what: 'a page', lose: losePage, opens: true, fetches: true},
  {what: 'a page, while offline', isOnline: false, lose: losePage, opens: true, fetches: false},
  {what: 'its folder', lose: files.deletePath, opens: true, fetches: true},
  {what: 'its manifest', lose: () => removePublicationManifest(id.publicationId), opens: false, fetches: true},
  {
    what: 'valid data in its manifest',
    lose: () => storePublicationManifestData(id.publicationId, {}),
    opens: false,
    fetches: true,
  },
])(
  'an edition that lacks $what opens ($opens) and is downloaded again ($fetches)',
  async ({isOnline = true, lose, opens, fetches}) => {
    provide(isInternetAccessible, () => isOnline).register()
    await lose(await storeWithPages())
    seen = []
    await dispatch(showPublication(id))
    await settle()
    await vi.waitFor(() => {
      expect(navigate).toHaveBeenCalledTimes(Number(opens))
      expect(typesSeen().includes('ADD_PUB_TO_QUEUE')).toBe(fetches)
      expect(alertQueue.getAll()).toHaveLength(Number(fetches))
      expect(selectNow(selectIsEditionComplete(id))).toBe(true)
    })
  },
)

test('opens an edition without an alert while its missing page is being fetched', async () => {
  provide(isInternetAccessible, () => true).register()
  await losePage(await storeWithPages())
  await dispatch(actions.setDownloadPublicationStart({id}))
  await dispatch(showPublication(id))
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledOnce())
  await settle()
  expect(alertQueue.getAll()).toEqual([])
  expect(typesSeen()).not.toContain('ADD_PUB_TO_QUEUE')
})

test('shows one alert and updates the edition if a page of an outdated edition is missing', async () => {
  await losePage(await storeWithPages(2))
  await dispatch(showPublication(id))
  const payload = {id, openRequest: expect.anything(), openAfterDownloading: true, downloadType: 'Manual'}
  await vi.waitFor(() => expect(seen).toContainEqual({type: 'ADD_PUB_TO_QUEUE', payload}))
  expect(navigate).not.toHaveBeenCalled()
  expect(alertQueue.getAll()).toHaveLength(1)
})

test.each([
  ['an edition that isn’t on the device', false],
  ['an edition of which only an article is on the device', true],
])('requests the download of %s', async (_name, isSingleArticleOpen) => {
  if (isSingleArticleOpen) {
    await dispatch(actions.setDownloadPublicationStart({id, isSingleArticleOpen}))
    await complete()
    await dispatch(actions.finishedDownloadPublication({id, version: 1}))
  }
  await dispatch(showPublication(id))
  const payload = {id, openRequest: expect.anything(), openAfterDownloading: true, downloadType: 'Manual'}
  await vi.waitFor(() => expect(seen).toContainEqual({type: 'ADD_PUB_TO_QUEUE', payload}))
  expect(navigate).not.toHaveBeenCalled()
})

test('opens only the last one of several editions that the user has tapped', async () => {
  const first = id
  const second = idOf(String(nextId++))
  await storePublicationManifestData(second.publicationId, makeManifest({publicationId: second.publicationId}))
  await Promise.all([first, second].map(complete))
  await Promise.all([first, second].map(edition => dispatch(showPublication(edition))))
  await settle()
  expect(navigate.mock.calls.map(([, {publicationIdentifier}]) => publicationIdentifier)).toEqual([second])
})

test('opens an edition when it is authorised and its first pages are stored', async () => {
  await ask()
  await authorise()
  await settle()
  expect(navigate).not.toHaveBeenCalled()
  await complete()
  await dispatch(actions.finishedDownloadPublication({id}))
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledOnce())
})

test('opens an edition while the code of the kiosk is still loading', async () => {
  route = 'KioskStackNavigator'
  await ask()
  await authorise()
  await complete()
  await dispatch(actions.finishedDownloadPublication({id}))
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledOnce())
})

test.each([
  {what: 'a failure', steps: [() => dispatch(actions.setPublicationFailedDownload({id, error: 'no'}))]},
  {what: 'a cancel during the download', steps: [authorise, () => dispatch(actions.cancelPubOrchestratorFromQueue(id))]},
  {what: 'the user has left the kiosk', steps: [() => void (route = 'Settings'), authorise]},
  {what: 'the user has opened another edition', steps: [() => void (route = 'Viewer'), authorise]},
])('doesn’t open a requested edition after $what', async ({steps}) => {
  await ask()
  for (const step of steps) {
    await step()
    await settle()
  }
  await complete()
  await dispatch(actions.downloadPageSuccess('any'))
  await settle()
  expect(navigate).not.toHaveBeenCalled()
})

test('opens a single article', async () => {
  await complete()
  await ask({isSingleArticleOpen: true, filters: {contentId: 3}})
  await authorise()
  await vi.waitFor(() => expect(openArticle).toHaveBeenCalledWith({id, filters: {contentId: 3}}))
  expect(navigate).not.toHaveBeenCalled()
})

test.each([
  ['a failed download', () => actions.setPublicationFailedDownload({id, error: 'no'}), 1],
  ['a cancel', () => actions.cancelPubOrchestratorFromQueue(id), 0],
])('%s shows %i alert(s) to a user who is waiting for an article', async (_, end, alerts) => {
  await ask({isSingleArticleOpen: true, filters: {contentId: 3}})
  await authorise()
  await dispatch(end())
  await settle()
  expect(alertQueue.getAll()).toHaveLength(alerts)
})

test.each([
  {wasOnDevice: true, ends: ['CANCEL_PUB_FROM_QUEUE']},
  {wasOnDevice: false, ends: ['CANCEL_PUB_FROM_QUEUE', 'ARCHIVE_PUBS']},
])(
  "removes what was downloaded for an article that doesn't exist (edition on the device: $wasOnDevice)",
  async ({wasOnDevice, ends}) => {
    const manifest = makeManifest({publicationId: id.publicationId})
    if (!wasOnDevice) id = idOf(String(nextId++))
    await ask({isSingleArticleOpen: true, filters: {contentId: 99}})
    await authorise()
    const fetched = {...manifest, publicationId: id.publicationId}
    await storePublicationManifestData(id.publicationId, fetched)
    if (!wasOnDevice) await dispatch(actions.setPublication({id, manifest: parseManifestData(fetched)}))
    await settle()
    expect(typesSeen().slice(-ends.length)).toEqual(ends)
    expect(openArticle).not.toHaveBeenCalled()
    expect(alertQueue.getAll()).toHaveLength(Number(!wasOnDevice))
  },
)
