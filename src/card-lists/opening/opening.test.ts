import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {getBackendListUrl} from '#/card-lists/backend-list-url'
import {registerNavigationContainer} from '#/core/navigation/container'
import {Store} from '#/core/store/store'
import {setTotalDownloadPublication} from '#/downloads/actions'
import {downloadSlice} from '#/downloads/state/download-state'

import {getRoutesBelowArticle} from './edition-articles'
import {createOpener} from './create-opener'

let backend: Awaited<ReturnType<typeof startBackend>>
let actions: Awaited<ReturnType<typeof startStore>>['actions']
const navigate = vi.fn()

beforeAll(async () => {
  backend = await startBackend()
  actions = (await startStore({slices: [downloadSlice]})).actions
  const [getRootState, getCurrentRoute] = [() => undefined, () => undefined]
  registerNavigationContainer({isReady: () => true, getRootState, getCurrentRoute, navigate, reset: vi.fn()})
})
beforeEach(() => void navigate.mockClear())
afterAll(() => backend.close())

const place = {rootScreenName: 'Cardlists1', screenTitle: 'Newsletters'}

test('opens the web page of a card with its credentials', async () => {
  const open = createOpener({linkedContent: {type: 'EXTERNALContent/HTML', url: 'https://a.test/{token}'}}, place)
  await open('https://a.test/1', 'agent', 'Bearer x')
  const source = {uri: 'https://a.test/1', headers: {Authorization: 'Bearer x'}}
  expect(navigate).toHaveBeenCalledWith('CardContentWebview', {source, userAgent: 'agent', rootScreenName: 'Cardlists1'})
})

test.each([
  ['externalContent/html', 'javascript:alert(1)'],
  ['externalContent/html', 'a.test/page'],
  ['externalContent/html', undefined],
  ['image/jpeg', 'https://a.test/picture.jpg'],
  [undefined, 'https://a.test/'],
])('doesn’t open a card with the type %s and the URL %s', async (type, url) => {
  await expect(createOpener({linkedContent: {type, url}}, place)(url)).rejects.toMatchObject({code: 'E14001'})
  expect(navigate).not.toHaveBeenCalled()
})

test.each([
  [true, 'Letters'],
  [undefined, ''],
])('opens the card lists that a card links to (showSubcardListTitle: %s, title: "%s")', async (showSubcardListTitle, name) => {
  const url = `${backend.url}zkm-zkq/cardlists/newsletter`
  const card = {title: 'Letters', linkedContent: {type: 'cardlists/json', url}}
  await createOpener(card, {...place, showSubcardListTitle})(`${url}/with-credentials`)
  const subCardlist = {data: expect.any(Array)}
  expect(navigate).toHaveBeenCalledWith('SubCardlists', {...place, url, name, showBackButton: true, subCardlist})
})

test('downloads an article if only the manifest of its edition is missing', async () => {
  const id = {publicationId: '7100', contentPackageId: '5100', downloadToken: 'A'}
  const linkedContent = {type: 'viewerNavigation/html', publicationId: id, publicationPageId: 710001, contentId: 71000101}
  const open = createOpener({linkedContent}, place)
  await expect(open()).rejects.toThrow('not on the device')
  await Store.dispatch(setTotalDownloadPublication({id, payload: {received: 5, total: 5}}))
  await open()
  const payload = expect.objectContaining({id, isSingleArticleOpen: true})
  await vi.waitFor(() => expect(actions).toContainEqual({type: 'ADD_PUB_TO_QUEUE', payload}))
})

test('accepts URLs of card lists only if they belong to the backend', () => {
  const own = `${backend.url}zkm-zkq/cardlists/collections`
  expect([own, `https://a.test/?${own}`, undefined].map(getBackendListUrl)).toEqual([own, undefined, undefined])
})

const [tabs, list, viewer] = ['TabNavigator', 'SubCardlists', 'ArticleViewer'].map(name => ({name}))

test.each([
  ['a tab', [tabs], [tabs]],
  ['a list', [tabs, list, list], [tabs, list]],
  ['a list above an article', [tabs, viewer, list, list], [tabs]],
])('determines which screens stay open below an article that is opened from %s', (_case, routes, kept) => {
  expect(getRoutesBelowArticle(routes as {name: string}[])).toEqual(kept)
})
