import {afterAll, afterEach, beforeAll, expect, test, vi} from 'vitest'

import {startPublisher} from '#/downloads/publisher-fixture'

type Publisher = Awaited<ReturnType<typeof startPublisher>>
type Phone = Awaited<ReturnType<Publisher['switchOn']>>

const LEAFLET = {downloadToken: 'ORBZKMREP', contentPackageId: '5107', publicationId: '7107'}
const ARTICLE = {id: LEAFLET, filters: {publicationPageId: 710701, contentId: 71070101}}
const ARTICLES = '/storage/articles/'

let publisher: Publisher
let phone: Phone

/** As a link or a list does. */
async function open() {
  const [{openOrFetchArticle}, {findArticlePage}, {openEdition}] = await Promise.all([
    import('./open-single-article'),
    import('./find-article'),
    import('#/catalogue/open-edition/open-edition'),
  ])
  const manifest = await openEdition(LEAFLET.publicationId).manifest
  return openOrFetchArticle(ARTICLE, manifest, findArticlePage(manifest!, ARTICLE.filters))
}

const readArticle = async () => {
  const paths = await phone.findFiles(LEAFLET, '.html')
  return phone.files.readText(paths.find(path => path.includes(String(ARTICLE.filters.contentId)))!)
}

beforeAll(async () => {
  publisher = await startPublisher()
  phone = await publisher.switchOn()
}, 60_000)
afterAll(() => publisher.close())
afterEach(() => phone.remove(LEAFLET))

test.each([
  {
    what: 'that came alone opens once it has been asked for again',
    more: {...ARTICLE, isSingleArticleOpen: true},
    how: 'requested',
  },
  {what: 'of an edition on the device opens at once, and is asked for again behind it', more: {}, how: 'opened'},
])('“We are back soon” in place of an article $what', async ({more, how}) => {
  await publisher.breakDown({path: ARTICLES, body: '<html>We are back soon</html>', times: 0})
  await phone.download(LEAFLET, more)
  expect(await readArticle()).toContain('back soon')

  await publisher.breakDown({path: ARTICLES, delayMs: 300, times: 0})
  const end = phone.end(LEAFLET)
  const before = phone.openedArticles.length
  expect(await open()).toBe(how)
  if (how === 'requested') await vi.waitFor(() => expect(phone.openedArticles).toHaveLength(before + 1))
  else await end
  expect(await readArticle()).not.toContain('back soon')
  await end
  expect(phone.alerts()).toEqual([])
})
