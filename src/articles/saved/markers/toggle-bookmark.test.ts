import {InfiniteQueryObserver} from '@tanstack/query-core'
import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {listQueryOptions} from '#/articles/saved/centre/list-query-options'
import {getListKey, getShownArticles} from '#/articles/saved/centre/saved-list'
import {startBackend, startStore} from '#/backend/backend-fixture'
import {SessionManager} from '#/backend/session/session-manager'
import {validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {EAuthenticationProvider, EPaymentMethod} from '#/backend/user/user-enums'
import {defineSlice} from '#/core/store/slice'
import {queryClient} from '#/core/store/query-client'
import {Store} from '#/core/store/store'
import {markerRefusals} from '#sandbox/http/problem'

import {getCachedMarkers, isBookmarked, useContentMarkerStore} from './marker-cache'
import {fetchMarkers, toggleBookmark} from './toggle-bookmark'

const article = {
  contentReference: 'quillet-night-trains',
  contentId: 71000101,
  publicationPageId: 710001,
  publicationIdentifier: {publicationId: '7100', contentPackageId: '5100', downloadToken: 'ORBZKMREP'},
}
/** Replaces the slice that contains the editions. It is empty in these tests. */
const lists = defineSlice({name: 'contentPackagePublications', reducer: (state = {dict: {}}) => state, stored: 'no'})
const path = '/article/marker'
const isShown = () => isBookmarked(getCachedMarkers(article.contentReference))
const {resetContentMarkersCache} = useContentMarkerStore.getState()

/** Whether the backend has the bookmark. */
async function isKept() {
  await backend.setFaults()
  resetContentMarkersCache()
  await fetchMarkers(article, new AbortController().signal)
  return isShown()
}

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => {
  backend = await startBackend()
  await startStore({slices: [lists]})
  await Store.dispatch(
    validateSubscriptionSuccess({
      subscriptionID: 4201,
      subscriptionReference: 'Q-4201',
      paymentMethod: EPaymentMethod.SUBSCRIPTION,
      authenticationProvider: EAuthenticationProvider.EMAIL,
      email: 'ida@quillet.invalid',
    }),
  )
})
beforeEach(async () => {
  await backend.setFaults()
  resetContentMarkersCache()
  await toggleBookmark(article, false)
  await backend.takeCalls()
})
afterAll(() => backend.close())

test('opens a backend session when the first bookmark is saved', async () => {
  SessionManager.reset()
  await toggleBookmark(article, true)
  expect(await isKept()).toBe(true)
})

test('reverts the bookmark if no backend session can be opened', async () => {
  SessionManager.reset()
  await backend.setFaults({path: 'OpenSession', status: 500, times: 0})
  await expect(toggleBookmark(article, true)).rejects.toMatchObject({name: 'NetworkError'})
  expect([isShown(), await isKept()]).toEqual([false, false])
})

test.each([
  [[true, false, true], 1],
  [[true, false], 2],
])('stores the last choice after several quick taps: %j', async (taps, calls) => {
  await backend.setFaults({path, delayMs: 50})
  await Promise.all(taps.map(isSet => toggleBookmark(article, isSet)))
  expect(isShown()).toBe(taps.at(-1))
  expect(await backend.takeCalls(path)).toHaveLength(calls)
  expect(await isKept()).toBe(taps.at(-1))
})

test('reverts a bookmark that the backend rejects', async () => {
  const refusal = markerRefusals.find(({status}) => status === 403)!
  await backend.setFaults(refusal)
  await expect(toggleBookmark(article, true)).rejects.toEqual(refusal.body)
  expect(isShown()).toBe(false)
})

test('updates the list of saved articles when a bookmark changes or is reverted', async () => {
  const key = getListKey(4201)
  const row = {...article, publicationId: 7100, contentPackageId: 5100, markers: {bookmark: {contentType: 'article'}}}
  queryClient.setQueryData(key, {pages: [{data: [row]}], pageParams: ['']})
  const isRemoved = () => getShownArticles(queryClient.getQueryData(key))?.[0]?.isDeleted
  await toggleBookmark(article, false)
  expect(isRemoved()).toBe(true)
  await backend.setFaults(markerRefusals.find(({status}) => status === 403)!)
  const saving = toggleBookmark(article, true)
  expect(isRemoved()).toBe(false)
  await expect(saving).rejects.toBeDefined()
  expect(isRemoved()).toBe(true)
})

test('an article that was still being saved when the list was requested appears in the list', async () => {
  const key = getListKey(4201)
  queryClient.removeQueries({queryKey: key})
  const list = new InfiniteQueryObserver(queryClient, {...listQueryOptions, queryKey: key})
  await backend.setFaults({path, method: 'PUT', delayMs: 100})
  const saving = toggleBookmark(article, true)
  const stopDisplaying = list.subscribe(() => undefined)
  const count = () => getShownArticles(queryClient.getQueryData(key))?.length
  await vi.waitFor(() => expect(count()).toBe(0))
  await saving
  await vi.waitFor(() => expect(count()).toBe(1))
  stopDisplaying()
})

test('ignores a bookmark status that was requested before the user changed the bookmark', async () => {
  await backend.setFaults({path, method: 'GET', delayMs: 60})
  const looking = fetchMarkers(article, new AbortController().signal)
  await toggleBookmark(article, true)
  await looking
  expect(isShown()).toBe(true)
})

test('reverts a bookmark if the request times out', async () => {
  await SessionManager.getSession()
  await backend.setFaults({path, delayMs: 300})
  vi.useFakeTimers({toFake: ['setTimeout']})
  const tapped = expect(toggleBookmark(article, true)).rejects.toMatchObject({name: 'TimeoutError'})
  await vi.advanceTimersByTimeAsync(5000)
  await tapped
  vi.useRealTimers()
  expect(isShown()).toBe(false)
})
