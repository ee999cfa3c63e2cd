import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'
import {all} from 'redux-saga/effects'

import {holdRequest, startBackend, startStore} from '#/backend/backend-fixture'
import {changeBrandproduct, openSessionSuccess} from '#/backend/user/user-info-actions'
import {editionsOnDevice} from '#/catalogue/editions-on-device'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {fetchPublicationListFlow} from '#/catalogue/publication-lists/list-fetch-flow'
import {makeIssue, REGION} from '#/catalogue/publication-lists/list-fixture'
import {
  contentPackagePublicationsReset,
  fetchPublicationsStart,
  fetchPublicationsSuccess,
} from '#/catalogue/publication-lists/publication-list-actions'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {registerNavigationContainer} from '#/core/navigation/container'
import {provide} from '#/core/seam'
import {reset} from '#/core/store/root-actions'
import {stateShared} from '#/core/store/shared-state'
import {Store} from '#/core/store/store'
import {every} from '#/core/store/watchers'
import {alertQueue} from '#/platform/alert-queue'

let backend: Awaited<ReturnType<typeof startBackend>>
let actions: {type: string; payload?: unknown}[]
const editions = {
  isDownloaded: (_publicationId: string) => false,
  isOpen: (_publicationId: string) => false,
  covers: vi.fn(),
  archived: vi.fn(),
  removed: vi.fn(),
}
const resetStackAndNavigate = vi.fn()

const lists = () => Store.getState<WithPublicationLists>()!.contentPackagePublications
const ends = () => actions.filter(({type}) => type === 'RESUME_FETCH_PUB').length
const giveSession = (userID: number, freeContentBucketUrl = 'content/') =>
  Store.dispatch(openSessionSuccess({userData: {userID}, appConfigData: {defaultUrls: {freeContentBucketUrl}}}))

async function fetchList(token = REGION) {
  const before = ends()
  await Store.dispatch(fetchPublicationsStart(token))
  await vi.waitFor(() => expect(ends()).toBe(before + 1))
}

beforeAll(async () => {
  backend = await startBackend()
  ;({actions} = await startStore({
    slices: [contentPackagePublicationsSlice],
    *flow() {
      yield all([every(fetchPublicationsStart, fetchPublicationListFlow)])
    },
  }))
  registerNavigationContainer({
    isReady: () => true,
    getRootState: () => undefined,
    getCurrentRoute: () => undefined,
    navigate: vi.fn(),
    reset: ({routes}) => resetStackAndNavigate(routes[0]?.name),
  })
  const identifiersOf = (publications: PublicationIdentifier[]) => publications.map(({publicationId}) => publicationId)
  provide(editionsOnDevice, () => ({
    selectDownloadPublicationIdentifiers: () => [],
    selectFullyDownloadedPublicationIdentifiers: () => [],
    selectIsKept:
      ({publicationId}) =>
      () =>
        editions.isDownloaded(publicationId),
    selectIsPubOpen: ({publicationId}) => editions.isOpen(publicationId),
    isCoverDownloaded:
      ({publicationId}) =>
      () =>
        publicationId === '7101',
    downloadPublicationThumb: ({publicationId}) => editions.covers(publicationId),
    archivePublicationsWithIds: publications => editions.archived(identifiersOf(publications)),
    removePublications: publications => editions.removed(identifiersOf(publications)),
  })).join()
})
beforeEach(async () => {
  await Store.dispatch(contentPackagePublicationsReset())
  await giveSession(7)
  await backend.setFaults()
  await backend.takeCalls()
  vi.clearAllMocks()
  actions.length = 0
})
afterAll(() => backend.close())

test('a list is stored with the facts of its issues; the missing covers come later, newest first, and once', async () => {
  vi.useFakeTimers({toFake: ['setTimeout']})
  await fetchList()
  expect(Object.keys(lists().dict[REGION]!)).toHaveLength(9)
  expect(lists().dict[REGION]!['5100']!.publications['7100']).toMatchObject({
    downloadToken: REGION,
    contentPackageId: '5100',
    publicationId: '7100',
    publishStatus: 'OK',
    canBeShownOnKiosque: true,
  })
  expect(await backend.takeCalls('GetPublicationList')).toMatchObject([
    {body: {DownloadToken: REGION, Preview: false, UserId: 7, PreferredFormat: expect.any(String)}},
  ])

  await fetchList()
  expect(editions.covers).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  const covers = editions.covers.mock.calls.flat()
  expect(covers.slice(0, 4)).toEqual(['7100', '7200', '7201', '7102'])
  expect(new Set(covers).size).toBe(covers.length)
})

test('a second request for the same list waits for the end of the first, others do not', async () => {
  const first = holdRequest('GetPublicationList')
  void Store.dispatch(fetchPublicationsStart(REGION))
  await Store.dispatch(fetchPublicationsStart(REGION))
  await first.isMade
  await fetchList('ORBZKMREPHS')
  expect(await backend.takeCalls('GetPublicationList')).toMatchObject([{body: {DownloadToken: 'ORBZKMREPHS'}}])
  first.letGo()
  await vi.waitFor(() => expect(ends()).toBe(3))
  expect(await backend.takeCalls('GetPublicationList')).toHaveLength(2)
})

test.each([
  ['the backend fails', {status: 500, times: 0}, {originalError: {code: 'D05001'}}],
  ['the reply holds no list', {status: 200, body: {}}, {type: 'ordinary'}],
  ['the reply holds a word', {status: 200, body: {ContentPackages: 'busy'}}, {type: 'ordinary'}],
  ['no entry of the list is one', {status: 200, body: {ContentPackages: {5100: null, 5101: 'busy'}}}, {type: 'ordinary'}],
  ['a login page comes instead', {status: 200, body: '<html></html>', times: 0}, {originalError: {code: 'D05001'}}],
])('when %s, loading ends and the lists stay', async (_case, fault, error) => {
  await fetchList()
  const {dict} = lists()
  await backend.setFaults({path: 'GetPublicationList', ...fault})
  await fetchList()
  expect(lists()).toMatchObject({isLoading: false, error})
  expect(lists().dict).toBe(dict)
  await backend.setFaults()
  await fetchList()
  expect(lists().error).toBeUndefined()
})

test('without a user, or for an environment that was left, nothing is taken', async () => {
  const codes = () => alertQueue.getAll().length
  await giveSession(0)
  await fetchList()
  expect([lists().error?.message, codes()]).toEqual(['E04004', 1])
  await giveSession(7)
  const request = holdRequest('GetPublicationList')
  const fetching = fetchList()
  await request.isMade
  await giveSession(7, 'elsewhere/')
  request.letGo()
  await fetching
  expect([lists().error?.message, codes(), lists().dict]).toEqual(['E04003', 2, {}])
})

/** What this window hears of it. */
function chooseTitleInOtherWindow() {
  const {title, contentPackagePublications} = Store.getState<{title: {timesLeft: number}; contentPackagePublications: object}>()!
  const before = {title, contentPackagePublications}
  return stateShared({
    ours: before,
    before,
    now: {title: {timesLeft: title.timesLeft + 1}, contentPackagePublications: {dict: {}}},
  })
}

test.each([
  ['another title', () => changeBrandproduct({value: 'ZKS', description: 'Sunday', category: 'Weeklies'})],
  ['another title in another window', chooseTitleInOtherWindow],
  ['a new beginning', reset],
])('%s ends what is under way without a word, and the next request is answered', async (_what, leave) => {
  const alerts = alertQueue.getAll()
  const request = holdRequest('GetPublicationList')
  void Store.dispatch(fetchPublicationsStart(REGION))
  await Store.dispatch(fetchPublicationsStart(REGION))
  await request.isMade
  await Store.dispatch(leave())
  await vi.waitFor(() => expect(lists()).toMatchObject({isLoading: false, error: {message: 'E04003'}, dict: {}}))
  expect(alertQueue.getAll()).toEqual(alerts)
  request.letGo()
  await giveSession(7)
  await fetchList()
  expect(lists().dict).toHaveProperty(REGION)
})

test.each([
  {what: 'an edition on the device stays open', open: '10', closes: false},
  {what: 'one that goes closes', open: '11', closes: true},
])('new versions lose covers and half downloads; of what left the list, $what', async ({open, closes}) => {
  const stored = {
    5100: makeIssue('5100', 1, {version: 99, publications: {7100: {}, 7200: {}}}),
    1: makeIssue('1', 1, {publications: {10: {}, 11: {}}}),
  }
  await Store.dispatch(
    fetchPublicationsSuccess({
      contentPackagePublications: stored,
      downloadToken: REGION,
      currentSelectedDownloadTokens: new Set([REGION]),
      downloadedPublications: [],
    }),
  )
  editions.isDownloaded = id => ['10', '7200'].includes(id)
  editions.isOpen = id => id === open
  await fetchList()
  expect(editions.archived).toHaveBeenCalledWith(['7100'])
  expect(editions.removed).toHaveBeenCalledWith(['11'])
  expect(resetStackAndNavigate.mock.calls).toEqual(closes ? [['Home']] : [])
  expect(lists().dict[REGION]![1]).toMatchObject({publications: {10: {canBeShownOnKiosque: false}}})
  expect(lists().dict[REGION]![1]!.publications).not.toHaveProperty('11')
  const renewed = actions.findLast(({type}) => type === 'DELETE_PUB_THUMBS')
  expect(renewed?.payload).toMatchObject([{publicationId: '7100'}, {publicationId: '7200'}])
})
