import {afterAll, afterEach, beforeAll, beforeEach, expect, test} from 'vitest'

import {archivePublications} from './actions'
import {startPublisher} from './publisher-fixture'

type Publisher = Awaited<ReturnType<typeof startPublisher>>
type Phone = Awaited<ReturnType<Publisher['switchOn']>>

const LEAFLET = {downloadToken: 'ORBZKMREP', contentPackageId: '5107', publicationId: '7107'}
const BUNDLE = {...LEAFLET, contentPackageId: '5105', publicationId: '7105'}

let publisher: Publisher
let phone: Phone

const getRecord = () => phone.read(state => state.download.publications[LEAFLET.publicationId])
const getPaths = async () => (await publisher.getRequests('/storage/')).map(({path}) => path.split('/').at(-1))

beforeAll(async () => {
  publisher = await startPublisher()
  phone = await publisher.switchOn()
}, 60_000)
afterAll(() => publisher.close())

beforeEach(async () => {
  await publisher.breakDown()
  await phone.download(LEAFLET)
  await publisher.forgetRequests()
})
afterEach(async () => {
  phone.closeAlerts()
  await phone.remove(LEAFLET)
})

const refuse = {path: 'Request_Download', body: {Status: 'Error', StatusMessage: 'E9'}, times: 0}
const failures = [
  {what: 'is rejected', faults: [refuse], end: 'CANCEL_PUB_FROM_QUEUE'},
  {what: 'fails', faults: [{path: '/storage/', status: 404, times: 0}], end: 'SET_FAILED_PUB_DL'},
]

test.each(failures)('keeps an edition with a missing page when the download of that page $what', async ({faults, end}) => {
  const before = getRecord()
  await phone.loseFile(LEAFLET, '.pdf')
  await publisher.breakDown(...faults)
  expect(await phone.download(LEAFLET)).toBe(end)
  expect({...getRecord(), error: undefined}).toEqual({...before, error: undefined})
  expect(await phone.getMissingFiles(LEAFLET)).toHaveLength(1)

  await publisher.breakDown()
  await publisher.forgetRequests()
  expect(await phone.download(LEAFLET)).toBe('FINISHED_DL_PUBLICATION')
  expect(getRecord()).toMatchObject({isDownloaded: true, version: before!.version})
  expect(await getPaths()).toEqual([expect.stringMatching(/\.pdf/)])
  expect(await phone.getMissingFiles(LEAFLET)).toEqual([])
})

test.each(failures)('keeps the old version of an edition when the download of the new one $what', async ({faults, end}) => {
  const {version} = getRecord()!
  await phone.offerVersion(LEAFLET, version! + 1)
  await publisher.breakDown(...faults)
  expect(await phone.download(LEAFLET)).toBe(end)
  expect(getRecord()).toMatchObject({isDownloaded: true, version})
  expect(await phone.getMissingFiles(LEAFLET)).toEqual([])
})

test('keeps an edition with a missing page when the process is killed while that page is being fetched', async () => {
  await phone.loseFile(LEAFLET, '.pdf')
  await publisher.breakDown({path: '.pdf', delayMs: 300})
  const end = phone.end(LEAFLET)
  await phone.request(LEAFLET)
  await phone.next(({type}) => type === 'DL_PAGE_START')
  expect(getRecord()!.isDownloaded).toBeFalsy()
  await phone.persistor.flush()
  const stored = await phone.getStoredValues()
  await end
  phone = await publisher.switchOn(stored)
  expect(getRecord()).toMatchObject({isDownloaded: true, isDownloading: false})
})

test('displays the other pages while a missing page is fetched', async () => {
  await phone.loseFile(LEAFLET, '.pdf')
  const pages = await phone.watchPages(LEAFLET)
  const start = phone.actions.length
  await phone.download(LEAFLET)
  expect([Math.min(...pages), pages.at(-1)]).toEqual([1, 2])
  // Every dispatch re-renders the open edition, so the files that still exist must be recorded with a single dispatch.
  const types = phone.actions.slice(start).map(({type}) => type)
  expect(types.slice(0, types.indexOf('RENEW_PUB')).filter(type => type.endsWith('_SUCCESS'))).toEqual([])
})

test('alerts the user about a nonexistent article even while a missing page is being fetched', async () => {
  await phone.loseFile(LEAFLET, '.pdf')
  await publisher.breakDown({path: '.pdf', delayMs: 500})
  const end = phone.end(LEAFLET)
  await phone.request(LEAFLET)
  await phone.next(({type}) => type === 'DL_PAGE_START')
  await phone.request(LEAFLET, {isSingleArticleOpen: true, filters: {publicationPageId: 1, contentId: 1}})
  expect(await end).toBe('FINISHED_DL_PUBLICATION')
  expect(phone.alerts().map(({title}) => title)).toEqual([phone.t('singlePageDownload.error.title')])
})

test('completes an edition by fetching only the file of its missing article', async () => {
  await phone.loseFile(LEAFLET, '.html')
  const filters = {publicationPageId: 710701, contentId: 71070101}
  expect(await phone.download(LEAFLET, {isSingleArticleOpen: true, filters})).toBe('FINISHED_DL_PUBLICATION')
  expect(getRecord()).toMatchObject({isDownloaded: true, isSingleArticleOpen: false})
  expect(await getPaths()).toEqual([expect.stringMatching(/\.html/)])
  expect(await phone.getMissingFiles(LEAFLET)).toEqual([])
})

test("doesn't download an edition again if the user removes it while a missing page is being requested", async () => {
  await phone.loseFile(LEAFLET, '.pdf')
  await publisher.breakDown({path: 'connectivity', delayMs: 500})
  await phone.lookAfter(LEAFLET)
  await phone.dispatch(archivePublications([LEAFLET]))
  // Requests are handled in order. When this download ends, the request for the missing page has been handled too.
  await phone.download(BUNDLE)
  await phone.remove(BUNDLE)
  expect(getRecord()).toBeUndefined()
})

test('downloads an edition again if the user removes and opens it while a missing page is being requested', async () => {
  await phone.loseFile(LEAFLET, '.pdf')
  await publisher.breakDown({path: 'connectivity', delayMs: 500})
  await phone.lookAfter(LEAFLET)
  await phone.dispatch(archivePublications([LEAFLET]))
  expect(await phone.download(LEAFLET, {openAfterDownloading: true})).toBe('FINISHED_DL_PUBLICATION')
})

test("doesn't download an edition again if the user removes it while its files are being checked", async () => {
  const {list} = phone.files
  phone.files.list = async folder => {
    phone.files.list = list
    await phone.remove(LEAFLET)
    return list(folder)
  }
  const start = phone.actions.length
  await phone.lookAfter(LEAFLET)
  expect(getRecord()).toBeUndefined()
  expect(phone.actions.slice(start).map(({type}) => type)).not.toContain('ADD_PUB_TO_QUEUE')
})

test('fetches a missing archive again if the previous attempt failed', async () => {
  await phone.download(BUNDLE)
  await phone.loseData()
  await publisher.breakDown({path: '/storage/bundles/', delayMs: 500, status: 404, times: 0})
  expect(await phone.download(BUNDLE)).toBe('SET_FAILED_PUB_DL')

  await publisher.breakDown()
  await publisher.forgetRequests()
  expect(await phone.download(BUNDLE)).toBe('FINISHED_DL_PUBLICATION')
  expect(await getPaths()).toContainEqual(expect.stringMatching(/\.zip$/))
  await phone.remove(BUNDLE)
})
