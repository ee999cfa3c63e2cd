import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {config} from '#/core/config/config'
import {SearchSortBy} from '#/core/config/groups/articles'
import {EReadingFormat} from '#/core/config/reading-formats'
import {receiveEvents} from '#/core/events/report-event'
import {markerRefusals} from '#sandbox/http/problem'

import {requestSearchArticleList} from './search-articles'

const usual = {q: 'river', contentGroups: ['ORBZKMREP', ''], preferredFormat: EReadingFormat.REPLICA, page: 1}
const events: unknown[][] = []
let backend: Awaited<ReturnType<typeof startBackend>>

beforeAll(async () => {
  backend = await startBackend()
  await startStore()
  receiveEvents((...event) => void events.push(event))
})
beforeEach(async () => {
  events.length = 0
  config.search.queryParams.sortBy = SearchSortBy.RELEVANCE
  await backend.setFaults()
})
afterAll(() => backend.close())

test('returns search results page by page, sorted by date if configured', async () => {
  const first = await requestSearchArticleList(usual)
  const second = await requestSearchArticleList({...usual, page: 2})
  expect(first.articles).toHaveLength(10)
  expect(first.totalPages).toBeGreaterThan(1)
  const ids = [...first.articles, ...second.articles].map(({contentId}) => contentId)
  expect(new Set(ids).size).toBe(ids.length)

  config.search.queryParams.sortBy = SearchSortBy.OLDEST
  const dates = (await requestSearchArticleList(usual)).articles.map(({publicationDate}) => String(publicationDate))
  expect(dates).toEqual([...dates].sort())
})

test("reports a search to analytics once, without the user's id and session id", async () => {
  await fetch(`${backend.url}sandbox/sessions`, {method: 'DELETE'})
  await requestSearchArticleList(usual)
  expect(events.map(([name]) => name)).toEqual(['SENT_SEARCH_QUERY', 'LOADED_SEARCH_RESULTS'])
  expect(events[0]![1]).toMatchObject({query: 'river', headers: {'orb-platform': 'duver4'}})
  expect(JSON.stringify(events)).not.toMatch(/orb-(user|session)-id/)
})

test('returns only articles of the requested edition', async () => {
  const {articles} = await requestSearchArticleList(usual)
  const body = {totalResults: 10, page: 1, pageSize: 10, totalPages: 1, articles}
  await backend.setFaults({path: '/api/search', body})
  const found = await requestSearchArticleList({...usual, publicationId: '7100'})
  expect(new Set(found.articles.map(({publicationId}) => publicationId))).toEqual(new Set([7100]))
})

test.each([
  ['an error', markerRefusals[0]!.body, markerRefusals[0]!.body],
  ['unknown data', {hello: 1}, new Error('Unexpected error')],
])('rejects a search if the response has status 200 but contains %s', async (_case, body, error) => {
  await backend.setFaults({path: '/api/search', body})
  await expect(requestSearchArticleList(usual)).rejects.toEqual(error)
})

test('sends no request for an empty query', async () => {
  await backend.takeCalls()
  expect(await requestSearchArticleList({...usual, q: ''})).toMatchObject({articles: [], totalPages: 0})
  expect([await backend.takeCalls(), events]).toEqual([[], []])
})
