/*
 * Tests the flow that opens an edition from a link in a real store with fixed publication lists. A
 * test dispatches a link, waits until the flow requests a list, and then plays the part of the
 * backend by dispatching the result of the refresh. The recorded actions and the mocked navigation
 * show whether an edition was opened, and which one. The recordings and open routes are reset
 * before each test, whereas the store is shared.
 */
import type {Action} from '@reduxjs/toolkit'
import {fork, take} from 'redux-saga/effects'
import {beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {makeIssue, makeState, REGION, SPECIALS} from '#/catalogue/publication-lists/list-fixture'
import {
  fetchPublicationsFail,
  fetchPublicationsStart,
  fetchPublicationsSuccess,
  showPublication,
} from '#/catalogue/publication-lists/publication-list-actions'
import {provide} from '#/core/extension-points'
import {registerNavigationContainer} from '#/core/navigation/container'
import {getScreen} from '#/core/navigation/get-screen'
import {createStore} from '#/core/store/create-store'
import {defineSlice} from '#/core/store/slice'
import {Store} from '#/core/store/store'
import {onLatest} from '#/core/store/watchers'
import {openPublicationFromDeeplink} from '#/downloads/actions'
import {downloadSlice} from '#/downloads/state/download-state'

import {openPublicationFromDeeplinkFlow} from './open-edition-flow'

/**
 * The links below refer to these issues as 10, 20 and 70. Edition 20 is the newest of the region,
 * and 70 is the only one of the specials.
 */
const {userInfo, contentPackagePublications} = makeState(
  [makeIssue('1', 1), makeIssue('2', 2)],
  [makeIssue('7', 1, {downloadToken: SPECIALS})],
)
const navigate = vi.fn()
let seen: Action[] = []
/** Routes of the open editions. */
let routes: {name: string}[] = []
// Ignores the route name, so whatever is put in `routes` counts as an open edition. Nothing is
// rendered, hence the loader that rejects.
provide(getScreen, () => ({load: () => Promise.reject(new Error('Not drawn')), isFull: true, shows: 'edition'})).register()

beforeAll(async () => {
  // The reducers return constants, so a dispatched refresh result ends the waiting but doesn't
  // change the lists.
  createStore({
    slices: [
      defineSlice({name: 'userInfo', reducer: () => userInfo, stored: 'no'}),
      defineSlice({name: 'contentPackagePublications', reducer: () => contentPackagePublications, stored: 'no'}),
      downloadSlice,
    ],
    *rootFlow() {
      // Forked, so that the recording loop below starts even if the watcher blocks.
      yield fork(function* () {
        yield onLatest(openPublicationFromDeeplink, openPublicationFromDeeplinkFlow)
      })
      while (true) seen.push(yield take('*'))
    },
  })
  await Store.waitUntilStoreIsLoaded()
  // `routes` is read at the time of the call, so a test can replace the array while the flow is
  // waiting.
  const [getRootState, getCurrentRoute] = [() => ({routes}), () => undefined]
  registerNavigationContainer({isReady: () => true, getRootState, getCurrentRoute, navigate, reset: vi.fn()})
})
beforeEach(() => {
  seen = []
  routes = []
  navigate.mockClear()
})

/**
 * With `list`, resolves only once the flow has requested that list. A result dispatched earlier
 * could be missed, and the flow would keep waiting.
 */
const follow = async (link: string, list?: string) => {
  await Store.dispatch(openPublicationFromDeeplink(`orbzkmzkq://openPublication${link}`))
  if (!list) return
  await vi.waitFor(() => expect(seen).toContainEqual(fetchPublicationsStart(list)))
}
/**
 * Finds the id either directly in the payload or in its `id` object.
 */
const idsOf = (type: string) =>
  seen.flatMap(action => {
    if (action.type !== type) return []
    const {payload} = action as unknown as {payload: {id?: {publicationId: string}; publicationId?: string}}
    return (payload.id ?? payload).publicationId
  })

test.each([
  {link: '', list: REGION, edition: '20'},
  {link: '/Supplements', list: SPECIALS, edition: '70'},
  {link: '/Recent?publication_id=20', list: REGION, edition: '20'},
])('the link openPublication$link refreshes the publication list and opens edition $edition', async ({link, list, edition}) => {
  await follow(link, list)
  expect(navigate).not.toHaveBeenCalled()
  // A failed refresh must not stop the link: the edition is then opened from the list that is
  // already in the store.
  await Store.dispatch(fetchPublicationsFail(new Error('offline')))
  await vi.waitFor(() => expect(idsOf(showPublication.type)).toEqual([edition]))
  expect(navigate).toHaveBeenCalledWith('KioskStackNavigator', undefined)
})

test('refreshes the publication list before it opens the linked edition', async () => {
  await follow('?publication_id=10', REGION)
  const list = {contentPackagePublications: {}, currentSelectedDownloadTokens: new Set<string>(), downloadedPublications: []}
  // The result for another list must not end the waiting; only the one for the region's token
  // does.
  await Store.dispatch(fetchPublicationsSuccess({...list, downloadToken: 'another'}))
  expect(navigate).not.toHaveBeenCalled()
  await Store.dispatch(fetchPublicationsSuccess({...list, downloadToken: REGION}))
  await vi.waitFor(() => expect(idsOf(showPublication.type)).toEqual(['10']))
})

// `%E0%A4%A` is an incomplete escape sequence that can't be decoded, so it is compared as it
// stands and matches no tab.
test.each(['/Extra', '/%E0%A4%A', '?publication_id=99'])(
  'ignores the link openPublication%s, which matches no edition',
  async link => {
    await follow(link)
    // Nothing signals that a link was ignored, so the test allows time before and after the failed
    // refresh for an unwanted opening to show up.
    await new Promise(resolve => setTimeout(resolve, 20))
    await Store.dispatch(fetchPublicationsFail(new Error('offline')))
    await new Promise(resolve => setTimeout(resolve, 20))
    expect(navigate).not.toHaveBeenCalled()
    expect(idsOf(showPublication.type)).toEqual([])
  },
)

test('doesn’t open the linked edition if the user has opened another one in the meantime', async () => {
  await follow('', REGION)
  // Simulates an edition opened during the refresh: the flow started with no open routes and finds
  // one when it resumes.
  routes = [{name: 'Viewer'}]
  await Store.dispatch(fetchPublicationsFail(new Error('offline')))
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(navigate).not.toHaveBeenCalled()
  expect(idsOf(showPublication.type)).toEqual([])
})
