import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {getOwnListAddress} from '#/card-lists/list-address'
import {registerNavigationContainer} from '#/core/navigation/container'

import {keepBelowArticle} from './edition-articles'
import {createOpener} from './create-opener'

let backend: Awaited<ReturnType<typeof startBackend>>
const navigate = vi.fn()

beforeAll(async () => {
  backend = await startBackend()
  await startStore()
  const [getRootState, getCurrentRoute] = [() => undefined, () => undefined]
  registerNavigationContainer({isReady: () => true, getRootState, getCurrentRoute, navigate, reset: vi.fn(), pop: vi.fn()})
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
