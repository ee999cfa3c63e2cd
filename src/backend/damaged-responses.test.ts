import {afterAll, beforeAll, expect, test} from 'vitest'

import {bookmark, deleteBookmark, requestBookmarkedArticleList} from '#/backend/articles/marker-calls'
import {requestSearchArticleList} from '#/backend/articles/search-articles'
import {startBackend, startStore} from '#/backend/backend-fixture'
import {parseBrandproductList} from '#/backend/brand-products'
import {getCardlists} from '#/backend/card-lists/card-list-calls'
import {getProfileValue} from '#/backend/data-service'
import {registerDeviceTokenWithPayload} from '#/backend/device-registration'
import {confirmDownload, reportOpenNewspaper} from '#/backend/downloads/download-reports'
import {fetchInAppMessages} from '#/backend/in-app-messages'
import {SessionManager} from '#/backend/session/session-manager'
import {EProfileValues} from '#/backend/user/user-enums'
import {EReadingFormat} from '#/core/config/reading-formats'
import {buildSettings} from '#/platform/build-settings'

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => {
  backend = await startBackend()
  // The text between the first two hyphens of the URL is the newspaper's code.
  buildSettings.API_ENDPOINT = `${backend.url}zkm-zkq-uat/`
  await startStore()
  await SessionManager.open()
})
afterAll(() => backend.close())

const getCards = async () => (await getCardlists(0))!.data
const getSaved = async () => (await requestBookmarkedArticleList()).data
const getFound = async () => {
  const request = {q: 'river', contentGroups: [], preferredFormat: EReadingFormat.REPLICA, page: 1}
  return (await requestSearchArticleList(request)).articles
}
const getRegions = () => getProfileValue(EProfileValues.REGION)
const getTitles = async () => parseBrandproductList(await getProfileValue(EProfileValues.BRANDPRODUCT))

const found = {totalResults: 1, page: 1, pageSize: 10, totalPages: 1}
const titles = (...categories: unknown[]) => [{Value: JSON.stringify({categories})}]
const notRecords = [null, 7, 'x', []]
const card = {Title: {}, SubTitle: 2026, Preview: {Url: 5}, LinkedContent: 'x', BackgroundColor: [], More: {}}

test.each([
  ['card lists', 'cardlists', {Data: null}, getCards, undefined],
  ['card lists', 'cardlists', {Data: [...notRecords, {Title: 'A', Cards: null}]}, getCards, [{title: 'A'}]],
  ['cards', 'cardlists', {Data: [{Cards: [null, card]}]}, getCards, [{cards: [{subTitle: 2026, preview: {}, more: {}}]}]],
  ['saved articles', 'marker/overview', {Data: null, NextPageReference: {}}, getSaved, undefined],
  ['saved articles', 'marker/overview', {Data: [...notRecords, {ContentId: 1}]}, getSaved, [{contentId: 1}]],
  ['search results', 'api/search', {...found, articles: null}, getFound, []],
  ['search results', 'api/search', {...found, articles: [...notRecords, {contentId: 1}]}, getFound, [{contentId: 1}]],
  ['messages', 'messages/in-app', [...notRecords, {Id: '1', Title: {}, ImageUrl: 5}], fetchInAppMessages, [{id: '1'}]],
  ['regions', 'Regio', [{Value: 'N', Description: {}}], getRegions, [{value: 'N'}]],
  ['regions', 'Regio', [{Value: 12, Description: 1984}], getRegions, [{value: '12', description: '1984'}]],
  ['regions', 'Regio', {}, getRegions, []],
  [
    'titles',
    'Brands',
    titles({label: 'Daily', brands: [{name: 'ZKN', label: {}}]}),
    getTitles,
    [{value: 'ZKN', category: 'Daily'}],
  ],
])('%s (case %#): drops only the damaged parts of the response', async (_name, path, body, ask, expected) => {
  await backend.setFaults({path, body})
  expect(await ask()).toEqual(expected)
})

test.each([
  ['card lists', 'cardlists', getCards],
  ['saved articles', 'marker/overview', getSaved],
  ['search results', 'api/search', getFound],
])('%s: rejects a response without the expected list', async (_name, path, ask) => {
  await backend.setFaults({path, body: [], times: 0})
  await expect(ask()).rejects.toThrow()
})

const article = {
  contentReference: 'A',
  contentId: 1,
  publicationPageId: 2,
  publicationIdentifier: {publicationId: '3', contentPackageId: '4'},
}

test.each([
  ['reporting a download', () => confirmDownload({} as never)],
  ['reporting an opened edition', () => reportOpenNewspaper('4', '3', 'main')],
  ['registering a device', () => registerDeviceTokenWithPayload({} as never)],
  ['adding a bookmark', () => bookmark(article)],
  ['removing a bookmark', () => deleteBookmark(article)],
])('%s: accepts any text as a response, except the login page of a hotspot', async (_name, tell) => {
  await backend.setFaults({path: '/', status: 200, body: 'OK', times: 0})
  await tell()
  await backend.setFaults({path: '/', status: 200, body: '<!DOCTYPE html><h1>Welcome</h1>', times: 0})
  await expect(tell()).rejects.toBeDefined()
  await backend.setFaults({path: '/', status: 500, body: 'OK', times: 0})
  await expect(tell()).rejects.toBeDefined()
})
