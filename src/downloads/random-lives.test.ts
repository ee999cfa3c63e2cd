import {afterAll, afterEach, beforeAll, expect, test, vi} from 'vitest'

import {randomOf} from '#sandbox/content/random'

import {startPublisher} from './publisher-fixture'

type Publisher = Awaited<ReturnType<typeof startPublisher>>
type Phone = Awaited<ReturnType<Publisher['switchOn']>>

const LEAFLET = {downloadToken: 'ORBZKMREP', contentPackageId: '5107', publicationId: '7107'}
const STEPS = 12

let publisher: Publisher
let phone: Phone
let offer: Awaited<ReturnType<Publisher['bringOut']>>

const getRecord = () => phone.read(state => state.download.publications[LEAFLET.publicationId])
const isQuiet = () => vi.waitFor(() => expect(getRecord()?.isDownloading ?? false).toBe(false))

/** Publishes a new version and updates the phone's publication lists. */
async function bringOut(change?: string) {
  offer = await publisher.bringOut(LEAFLET.publicationId, change)
  await phone.signOn()
}

function askForArticle() {
  const publicationPageId = offer.pages.at(-1)!
  const filters = {publicationPageId, contentId: publicationPageId * 100 + 1}
  return phone.request(LEAFLET, {isSingleArticleOpen: true, filters})
}

const steps = {
  'ask for the edition': () => phone.request(LEAFLET),
  'ask for an article': askForArticle,
  cancel: async () => void (getRecord()?.isDownloading && (await phone.cancel(LEAFLET))),
  'a page is replaced': () => bringOut('replace'),
  'a page is added': () => bringOut('add'),
  'a page is taken away': async () => void (offer.pages.length > 1 && (await bringOut('remove'))),
  'another engine': () => bringOut('engine'),
  'files are missing': () => publisher.breakDown({path: '/storage/pages/', status: 404, times: 2}),
  'a slow storage': () => publisher.breakDown({path: '/storage/', delayMs: 20, times: 0}),
  'a moment': () => new Promise(resolve => setTimeout(resolve, 50)),
  quiet: isQuiet,
}
type Step = keyof typeof steps

beforeAll(async () => {
  publisher = await startPublisher()
  phone = await publisher.switchOn()
}, 60_000)
afterAll(() => publisher.close())

afterEach(async () => {
  await publisher.breakDown()
  await isQuiet()
  phone.closeAlerts()
  await phone.remove(LEAFLET)
})

test.each(Array.from({length: 9}, (_, index) => `life ${index + 1}`))(
  'keeps an edition complete during random events: %s',
  async name => {
    const random = randomOf(name)
    const life = Array.from({length: STEPS}, () => random.pick(Object.keys(steps) as Step[]))
    const story = life.join(', ')
    await bringOut()
    let wasHere = false
    for (const step of life) {
      await steps[step]()
      if (step !== 'quiet') continue
      const isHere = Boolean(getRecord()?.isDownloaded)
      expect(isHere || !wasHere, story).toBe(true)
      if (isHere) expect(await phone.getMissingFiles(LEAFLET), story).toEqual([])
      wasHere = isHere
    }

    await publisher.breakDown()
    await isQuiet()
    if (!getRecord()?.isDownloaded || getRecord()?.version !== offer.version) await phone.download(LEAFLET)
    expect(getRecord(), story).toMatchObject({isDownloaded: true, isDownloading: false, version: offer.version})
    expect(await phone.getPageIds(LEAFLET), story).toEqual(offer.pages)
    expect(await phone.getMissingFiles(LEAFLET), story).toEqual([])
  },
)
