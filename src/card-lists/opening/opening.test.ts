import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {getOwnListAddress} from '#/card-lists/list-address'
import {registerNavigationContainer} from '#/core/navigation/container'
import {Store} from '#/core/store/store'
import {setTotalDownloadPublication} from '#/downloads/actions'
import {downloadSlice} from '#/downloads/state/download-state'

import {keepBelowArticle} from './edition-articles'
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

test('a web page opens with its credentials, whatever the case of its type', async () => {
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
])('%s at %s opens nothing', async (type, url) => {
  await expect(createOpener({linkedContent: {type, url}}, place)(url)).rejects.toMatchObject({code: 'E14001'})
  expect(navigate).not.toHaveBeenCalled()
})

test.each([
  [true, 'Letters'],
  [undefined, ''],
])('lists behind a card open with what was fetched; with titles %s they are named "%s"', async (showSubcardListTitle, name) => {
  const url = `${backend.url}zkm-zkq/cardlists/newsletter`
  const card = {title: 'Letters', linkedContent: {type: 'cardlists/json', url}}
  await createOpener(card, {...place, showSubcardListTitle})(`${url}/with-credentials`)
  const subCardlist = {data: expect.any(Array)}
  expect(navigate).toHaveBeenCalledWith('SubCardlists', {...place, url, name, showBackButton: true, subCardlist})
})

test('an article within an edition that lost its manifest is fetched; without the edition nothing opens', async () => {
  const id = {publicationId: '7100', contentPackageId: '5100', downloadToken: 'A'}
  const linkedContent = {type: 'viewerNavigation/html', publicationId: id, publicationPageId: 710001, contentId: 71000101}
  const open = createOpener({linkedContent}, place)
  await expect(open()).rejects.toThrow('not on the device')
  await Store.dispatch(setTotalDownloadPublication({id, payload: {received: 5, total: 5}}))
  await open()
  const payload = expect.objectContaining({id, isSingleArticleOpen: true})
  await vi.waitFor(() => expect(actions).toContainEqual({type: 'ADD_PUB_TO_QUEUE', payload}))
})

test('a link leads to lists of the backend alone', () => {
  const own = `${backend.url}zkm-zkq/cardlists/collections`
  expect([own, `https://a.test/?${own}`, undefined].map(getOwnListAddress)).toEqual([own, undefined, undefined])
})

const [tabs, list, viewer] = ['TabNavigator', 'SubCardlists', 'ArticleViewer'].map(name => ({name}))

test.each([
  ['a tab', [tabs], [tabs]],
  ['a list', [tabs, list, list], [tabs, list]],
  ['a list above an article', [tabs, viewer, list, list], [tabs]],
])('an article opened from %s leaves what lies below it', (_case, routes, kept) => {
  expect(keepBelowArticle(routes as {name: string}[])).toEqual(kept)
})
