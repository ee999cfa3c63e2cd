import type {Page} from 'playwright-core'
import {afterAll, afterEach, beforeAll, expect, test} from 'vitest'

import {type Reader, startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
const open: Reader[] = []

beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())
afterEach(async () => {
  await app.faults([])
  await Promise.all(open.splice(0).map(({context}) => context.close()))
})

async function openKiosk() {
  const reader = await app.reader({size: 'landscape'})
  open.push(reader)
  await reader.open()
  await app.passFirstStart(reader.page)
  await reader.page.getByRole('tab', {name: 'Newspaper'}).click()
  await reader.page.getByRole('heading', {name: 'Recent editions'}).waitFor()
  return reader
}

/** The recent edition that lies so many days back, with its controls. */
function findCard(page: Page, daysBack: number) {
  const day = new Date(Date.now() - daysBack * 24 * 60 * 60 * 1000)
  const date = day.toLocaleDateString('en-GB', {day: 'numeric', month: 'long', year: 'numeric', timeZone: 'UTC'})
  const button = page
    .getByTestId('PublicationCard')
    .and(page.locator(`[aria-label$="${date}"]`))
    .last()
  const card = button.locator('..')
  return {
    button,
    download: card.getByRole('button', {name: 'Download', exact: true}),
    cancel: card.getByRole('button', {name: 'Cancel the download'}),
    update: card.getByRole('button', {name: 'Update', exact: true}),
    downloaded: card.getByRole('img', {name: 'Downloaded'}),
  }
}

const countCovers = (page: Page) => page.locator('img[src*="preview-"]').count()

const slowly = [{path: '/storage/', delayMs: 150, times: 0}]

test('today’s edition stands large, the others in their sliders', async () => {
  const {page} = await openKiosk()
  expect(await page.getByRole('heading', {level: 2}).allInnerTexts()).toEqual([
    "Today's Edition",
    'Spotlighted',
    'Supplements',
    'Supplements',
    'Recent editions',
  ])
  await expect.poll(() => page.locator('img[src*="preview-7100"]').count()).toBe(1)
})

test('a download shows its progress, can be cancelled and taken up again', async () => {
  const {page} = await openKiosk()
  const card = findCard(page, 1)
  await app.faults(slowly)
  await card.download.click()
  await card.cancel.click()
  await card.download.click()
  await card.cancel.waitFor()
  await app.faults([])
  await card.downloaded.waitFor()
})

test('a newer version is offered, and the old one stays until the reader takes it', async () => {
  const {page} = await openKiosk()
  const card = findCard(page, 2)
  await card.download.click()
  await card.downloaded.waitFor()
  await fetch(`${app.url}sandbox/packages/5102/new-version`, {method: 'POST'})
  await page.reload()
  await page.getByRole('tab', {name: 'Newspaper'}).click()
  await card.update.waitFor()

  await card.button.click()
  await page.getByRole('button', {name: 'Open current version'}).click()
  await card.update.waitFor()
  await card.update.click()
  await page.getByRole('button', {name: 'Update to latest version'}).click()
  await card.downloaded.waitFor()
})

test('without a connection the kiosk shows what it knows, and says why nothing can be fetched', async () => {
  const {page, context} = await openKiosk()
  await page.waitForFunction(async () => (await (await caches.open('application')).match('/')) !== undefined)
  await expect.poll(() => countCovers(page)).toBeGreaterThan(10)
  await context.setOffline(true)
  await page.reload()
  await page.getByRole('tab', {name: 'Newspaper'}).click()
  await expect.poll(() => countCovers(page)).toBeGreaterThan(10)
  await findCard(page, 1).button.click()
  await page.getByText('You need to be connected to the internet to start a download').waitFor()
})
