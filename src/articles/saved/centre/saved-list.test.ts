import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {getRowKey} from '#/articles/list/article-texts'
import {startBackend, startStore} from '#/backend/backend-fixture'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {logout, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {queryClient} from '#/core/store/query-client'
import {Store} from '#/core/store/store'

import {listQueryOptions} from './list-query-options'
import {changeSavedArticle, getListKey, getShownArticles} from './saved-list'

const key = getListKey(4201)
const shown = () => getShownArticles(queryClient.getQueryData(key))
const inEdition = (publicationId: number) => ({
  contentReference: 'quillet-night-trains',
  contentId: 71000101,
  publicationPageId: 710001,
  publicationId,
  contentPackageId: 5100,
  markers: {bookmark: {timestamp: 'now', contentType: 'article'}},
})

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => {
  backend = await startBackend()
  await startStore({flow: userSessionRootFlow})
  await Store.dispatch(
    validateSubscriptionSuccess({subscriptionID: 4201, subscriptionReference: 'Q-4201', email: 'ida@quillet.invalid'}),
  )
})
beforeEach(() => void queryClient.setQueryData(key, {pages: [{data: [7100, 7200].map(inEdition)}], pageParams: ['']}))
afterAll(() => backend.close())

test('shows two rows with separate bookmarks if two editions contain the same article', async () => {
  expect(new Set(shown()?.map(getRowKey)).size).toBe(2)
  await changeSavedArticle(
    key,
    {...inEdition(7100), publicationIdentifier: {publicationId: '7100', contentPackageId: '5100'}},
    false,
  )
  expect(shown()?.map(({isDeleted}) => !!isDeleted)).toEqual([true, false])
})

const articles = (...ids: number[]) => ids.map(contentId => ({...inEdition(7100), contentId}))

test.each([
  ['an article was saved on another device', [9, 1], '1', [9, 1, 2, 3, 4]],
  ['an article was removed on another device', [1, 3], '3', [1, 3, 4]],
  ['an article was saved again', [3, 1], '1', [3, 1, 2, 4]],
])('shows the reloaded first page of the list even if the second page fails to load: %s', async (_, ids, next, rows) => {
  const pages = [
    {data: articles(1, 2), nextPageReference: '2'},
    {data: articles(3, 4), nextPageReference: '4'},
  ]
  queryClient.setQueryData(key, {pages, pageParams: ['', '2']})
  const path = 'marker/overview'
  await backend.setFaults({path, body: {data: articles(...ids), nextPageReference: next}}, {path, status: 500})
  await queryClient.fetchInfiniteQuery({...listQueryOptions, queryKey: key}).catch(() => undefined)
  expect(shown()?.map(({contentId}) => contentId)).toEqual(rows)
})

test.each([
  ['the next page has articles', {data: articles(1), nextPageReference: '3'}, [1]],
  ['the backend returns the same empty page repeatedly', {data: [], nextPageReference: '2'}, []],
])('skips a page that contains only videos: %s', async (_, next, rows) => {
  queryClient.removeQueries({queryKey: key})
  const films = articles(7, 8).map(film => ({...film, markers: {bookmark: {contentType: 'video'}}}))
  const path = 'marker/overview'
  await backend.setFaults({path, body: {data: films, nextPageReference: '2'}}, {path, body: next, times: 5})
  await queryClient.fetchInfiniteQuery({...listQueryOptions, queryKey: key})
  expect(shown()?.map(({contentId}) => contentId)).toEqual(rows)
})

test.each([
  ['a new page each time', (page: number) => String(page), 100],
  ['the same page each time', () => 'same', 2],
])('ends the list if the backend returns only empty pages that refer to %s', async (_case, getReference, requestCount) => {
  queryClient.removeQueries({queryKey: key})
  const path = 'marker/overview'
  const createFault = (_: unknown, page: number) => ({path, body: {data: [], nextPageReference: getReference(page + 1)}})
  await backend.setFaults(...Array.from({length: 200}, createFault))
  await backend.takeCalls()
  const {pages} = await queryClient.fetchInfiniteQuery({...listQueryOptions, queryKey: key})
  expect(await backend.takeCalls(path)).toHaveLength(requestCount)
  expect(pages.map(listQueryOptions.getNextPageParam)).toEqual([undefined])
})

test('clears the list of saved articles when the user signs out', async () => {
  await Store.dispatch(logout())
  await expect.poll(shown).toBeUndefined()
})
