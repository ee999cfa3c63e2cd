import {afterAll, afterEach, beforeAll, expect, test, vi} from 'vitest'

import {type Reader, startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
const open: Reader[] = []

beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())
afterEach(async () => {
  await app.faults([])
  await Promise.all(open.splice(0).map(({context}) => context.close()))
})

async function newReader(look?: Parameters<typeof app.reader>[0]) {
  const reader = await app.reader(look)
  open.push(reader)
  return reader
}

const sessions = '/OpenSession/v2'
const lists = '/GetPublicationList'
const countCalls = async (path: string) => (await app.requests()).filter(request => request.path.includes(path)).length

test('a first start asks for consent, passes the onboarding and stands on its tabs; the next one remembers', async () => {
  const {page, open: visit} = await newReader()
  await visit()
  await page.getByRole('button', {name: 'Accept all'}).click()
  await page.getByRole('button', {name: 'Continue'}).click()
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper').waitFor()

  const before = await countCalls(sessions)
  await page.reload()
  await page.getByRole('tab', {name: 'Home'}).waitFor()
  expect(await page.getByRole('button', {name: 'Accept all'}).count()).toBe(0)
  expect(await countCalls(sessions)).toBe(before)
})

test('on a tablet the newspaper stands in the bar', async () => {
  const {page, open: visit} = await newReader({size: 'tablet'})
  await visit()
  await app.passFirstStart(page)
  expect(await page.getByRole('tab').allInnerTexts()).toEqual(['Home', 'Latest', 'Newspaper', 'Puzzles', 'Search', 'More'])
})

test('without a connection and with nothing stored the offline page shows, and the start goes on by itself', async () => {
  const {page, context, open: visit} = await newReader()
  await context.route('**/zkm-zkq/**', route => route.abort())
  await context.addInitScript(() => {
    let isOnline = false
    Object.defineProperty(navigator, 'onLine', {get: () => isOnline})
    addEventListener('test:online', () => {
      isOnline = true
      dispatchEvent(new Event('online'))
    })
  })
  await app.faults([{path: '/connectivity', status: 503, times: 0}])
  await visit()
  await page.getByRole('button', {name: 'Accept all'}).click()
  await page.getByText('You are offline').waitFor()

  await app.faults([])
  await context.unroute('**/zkm-zkq/**')
  await page.evaluate(() => dispatchEvent(new Event('test:online')))
  await page.getByRole('button', {name: 'Continue'}).waitFor()
})

test('closed and opened again without a connection it opens with what it has', async () => {
  const {page, context, open: visit} = await newReader()
  await visit()
  await app.passFirstStart(page)
  await page.waitForFunction(async () => (await (await caches.open('application')).match('/')) !== undefined)
  await context.setOffline(true)
  await page.reload()
  await page.getByRole('tab', {name: 'Home'}).waitFor()
})

test('a connection that comes back while the application is open brings the lists up to date', async () => {
  const {page, context, open: visit} = await newReader()
  await visit()
  await app.passFirstStart(page)
  await page.waitForTimeout(1500)
  const before = await countCalls(lists)
  await context.setOffline(true)
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper').waitFor()
  await context.setOffline(false)
  await vi.waitFor(async () => expect(await countCalls(lists)).toBeGreaterThan(before), 10_000)
})

test('a refused session is told, and the next try opens the application', async () => {
  const {page, open: visit} = await newReader()
  await app.faults([{path: sessions, status: 500, times: 0}])
  await visit()
  const accept = page.getByRole('button', {name: 'Accept all'})
  const ok = page.getByRole('button', {name: 'Ok'})
  await accept.click()
  await ok.click()
  await app.faults([])
  await page.reload()
  await page.getByRole('button', {name: 'Continue'}).waitFor()
})

test('a consent service that fails holds nobody up', async () => {
  const {page, context, open: visit} = await newReader()
  await context.addInitScript(() => {
    const timer = setInterval(() => {
      const {standIns} = globalThis as {standIns?: {consentFaults: {failNext: boolean}}}
      if (standIns) standIns.consentFaults.failNext = true
      if (standIns) clearInterval(timer)
    }, 1)
  })
  await visit()
  await page.getByRole('button', {name: 'Continue'}).waitFor()
})

test('a link at launch leads to its module', async () => {
  const {page, open: visit} = await newReader()
  await visit()
  await app.passFirstStart(page)
  await visit(`?applink=${encodeURIComponent('orbzkmzkq://nav/puzzles')}`)
  await page.getByRole('tab', {name: 'Puzzles', selected: true}).waitFor()
})

test('the publisher can tell readers that something is out of order', async () => {
  const failover = JSON.stringify({ENABLED: true, title: 'Our presses stand still', description: 'We are on it.'})
  await app.remoteConfiguration({failover})
  const {page, open: visit} = await newReader()
  await visit()
  await app.passFirstStart(page)
  await page.getByText('Our presses stand still').waitFor()
  await page.getByRole('button', {name: 'Close'}).click()
  await page.getByText('Our presses stand still').waitFor({state: 'detached'})
})
