import {afterAll, afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {archivePublications} from './actions'
import {startPublisher} from './publisher-fixture'

type Publisher = Awaited<ReturnType<typeof startPublisher>>
type Phone = Awaited<ReturnType<Publisher['switchOn']>>

const PAPER = {downloadToken: 'ORBZKMREP', contentPackageId: '5100', publicationId: '7100'}
const LEAFLET = {...PAPER, contentPackageId: '5107', publicationId: '7107'}
const ARTICLES = '/storage/articles/'
const HOUR = 60 * 60 * 1000

let publisher: Publisher
let phone: Phone

const sorry = '<html>We are back soon</html>'
const excuse = {path: ARTICLES, body: sorry, times: 0}
const unsigned = {path: '/storage/', headers: {'x-amz-meta-orbel-md5-checksum': ''}, times: 0}

/** As `excuse`, but each has a number of its own. */
function excuseWithNumbers() {
  const {fetch} = globalThis
  let count = 0
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const reply = await fetch(url, options)
    return String(url).includes(ARTICLES) ? new Response(`${sorry}<!-- Request ${count++} -->`) : reply
  })
}

async function countExcuses() {
  const paths = await phone.findFiles(PAPER, '.html')
  const texts = await Promise.all(paths.map(path => phone.files.readText(path).catch(() => 'not here')))
  return texts.filter(text => text.startsWith(sorry)).length
}

/** How many files an opening of the edition fetches; the reader hears nothing of it, and can read on. */
async function open() {
  await publisher.forgetRequests()
  const before = phone.actions.length
  const end = phone.end(PAPER)
  await phone.lookAfter(PAPER)
  if (phone.actions.slice(before).some(({type}) => type === 'ADD_PUB_TO_QUEUE')) expect(await end).toBe('FINISHED_DL_PUBLICATION')
  expect(phone.alerts()).toEqual([])
  expect(await phone.getMissingFiles(PAPER)).toEqual([])
  return (await publisher.getRequests('/storage/')).length
}

beforeAll(async () => {
  publisher = await startPublisher()
  phone = await publisher.switchOn()
}, 60_000)
afterAll(() => publisher.close())
beforeEach(() => publisher.breakDown())
afterEach(async () => {
  vi.restoreAllMocks()
  phone.closeAlerts()
  await phone.remove(PAPER)
})

test.each([
  // First: who has seen some expects them.
  {storage: 'names no checksums', usual: [unsigned]},
  {storage: 'names them', usual: []},
])('what stood in place of the articles goes when the edition is opened next, where the storage $storage', async ({usual}) => {
  await publisher.breakDown(excuse, ...usual)
  expect(await phone.download(PAPER)).toBe('FINISHED_DL_PUBLICATION')
  const count = await countExcuses()
  expect(count).toBeGreaterThan(2)

  await publisher.breakDown(...usual)
  expect(await open()).toBe(count)
  expect(await countExcuses()).toBe(0)
  expect(await open()).toBe(0)
})

test.each(['before them', 'only after them'])(
  'answers that are never the same go, too, where a page came with its checksum %s',
  async when => {
    phone = await publisher.switchOn()
    if (when === 'before them') await phone.download(LEAFLET)
    excuseWithNumbers()
    expect(await phone.download(PAPER)).toBe('FINISHED_DL_PUBLICATION')
    const count = await countExcuses()
    vi.restoreAllMocks()
    if (when === 'only after them') await phone.download(LEAFLET)
    expect(await open()).toBe(count)
    expect(await countExcuses()).toBe(0)
    await phone.remove(LEAFLET)
  },
)

test('it goes at once with a second download, where the first one failed', async () => {
  await publisher.breakDown(excuse, {path: '/storage/pages/710008', status: 404, times: 0}, unsigned)
  expect(await phone.download(PAPER)).toBe('SET_FAILED_PUB_DL')
  expect(await countExcuses()).toBeGreaterThan(2)
  phone.closeAlerts()
  await publisher.breakDown(unsigned)
  expect(await phone.download(PAPER)).toBe('FINISHED_DL_PUBLICATION')
  expect(await countExcuses()).toBe(0)
})

test('it is fetched again where the application ended before it could write down what had come', async () => {
  await phone.persistor.flush()
  phone.files.writeParts = () => new Promise(() => undefined)
  await publisher.breakDown(excuse, {path: '/storage/pages/710008', status: 404, times: 0})
  expect(await phone.download(PAPER)).toBe('SET_FAILED_PUB_DL')
  expect(await countExcuses()).toBeGreaterThan(2)
  phone = await publisher.switchOn(await phone.getStoredValues())
  await publisher.breakDown()
  expect(await phone.download(PAPER)).toBe('FINISHED_DL_PUBLICATION')
  expect(await countExcuses()).toBe(0)
})

test.each([
  {articles: 'are alike', answer: () => publisher.breakDown(excuse, unsigned)},
  {articles: 'lack the checksum of others and tell the time', answer: excuseWithNumbers},
])(
  'articles that really $articles are asked for again at the next opening and once after an hour, and stay',
  async ({answer}) => {
    await phone.download(LEAFLET)
    await phone.remove(LEAFLET)
    await answer()
    await phone.download(PAPER)
    const count = await countExcuses()
    const begin = Date.now()
    const fetched: number[] = []
    for (const hours of [0, 0, 2, 2, 4]) {
      vi.spyOn(Date, 'now').mockReturnValue(begin + hours * HOUR)
      fetched.push(await open())
    }
    expect(fetched).toEqual([count, 0, count, 0, 0])
    expect(await countExcuses()).toBe(count)
  },
)

test('another edition opens when it has come, though the first one still looks for its articles', async () => {
  await publisher.breakDown(excuse)
  await phone.download(PAPER)
  await publisher.breakDown({path: ARTICLES, delayMs: 300, times: 0})
  const isBusy = phone.next(({type}) => type === 'RENEW_PUB')
  await phone.lookAfter(PAPER)
  await isBusy
  const opens = phone.next(({type}) => type === 'DL_OPEN_PUB')
  const end = phone.end(LEAFLET)
  await phone.request(LEAFLET, {openAfterDownloading: true})
  await Promise.all([opens, end])
  await phone.remove(LEAFLET)
})

test.each(['still looks for its articles', 'is about to look for them'])(
  'an edition goes when the reader removes it, though it %s',
  async step => {
    await publisher.breakDown(excuse)
    await phone.download(PAPER)
    await publisher.breakDown({path: ARTICLES, delayMs: 300, times: 0})
    const isBusy = phone.next(({type}) => type === 'RENEW_PUB')
    await phone.lookAfter(PAPER)
    if (step.startsWith('still')) await isBusy
    await phone.dispatch(archivePublications([PAPER]))
    await vi.waitFor(async () => expect(await phone.getFolders(PAPER)).toEqual([]))
    // Its turn comes after everything that was asked for before.
    await phone.download(LEAFLET)
    await phone.remove(LEAFLET)
    expect(phone.read(state => state.download.publications)).toEqual({})
  },
)

test('articles in doubt that can’t be had any more, or come as something that is refused, stay as they are', async () => {
  // It has seen checksums only.
  phone = await publisher.switchOn()
  await publisher.breakDown(excuse)
  await phone.download(PAPER)
  const count = await countExcuses()
  const refused = {path: ARTICLES, body: '<html>Closed</html>', times: 6}
  await publisher.breakDown(refused, {path: ARTICLES, status: 404, times: 0})
  expect(await open()).toBeGreaterThan(0)
  expect(await open()).toBe(0)
  expect(await countExcuses()).toBe(count)
})

test.each([
  {file: 'areas', ending: 'coordinates', text: sorry},
  {file: 'metadata', ending: 'metadata', text: '{"message":"We are back soon"}'},
])('$file on the device that can’t be read as such are fetched when the edition opens', async ({ending, text}) => {
  await phone.download(PAPER)
  const [path] = (await phone.findFiles(PAPER, '.json')).filter(file => file.toLowerCase().includes(ending))
  await phone.files.writeText(path!, text)
  await phone.persistor.flush()
  phone = await publisher.switchOn(await phone.getStoredValues())
  // Longer than an edition with nothing to fetch takes to end.
  await publisher.breakDown({path: ending, delayMs: 1000})
  expect(await open()).toBe(1)
  expect(await phone.files.readText(path!)).toContain('"Pages"')
  expect(await open()).toBe(0)

  // A publisher may have it so.
  await publisher.breakDown({path: ending, body: text, times: 0})
  await phone.files.writeText(path!, text)
  phone = await publisher.switchOn(await phone.getStoredValues())
  expect([await open(), await open()]).toEqual([1, 0])
})
