import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {goOffline, waitUntilPersisted, startApplication} from './application'

let application: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => {
  application = await startApplication()
  await application.remoteConfiguration({advertisements: JSON.stringify(booked)})
})
afterAll(() => application.stop())

const picture = (adUnitId: string, adPosition: number) => ({adUnitId, adPosition, adRequestUrl: `/ads/offers/${adUnitId}`})
const booked = {
  SCOREMEDIA: {
    adLabel: true,
    reader: [
      {
        regions: 'ALL',
        format: 'REPLICA',
        ads: [picture('sold-out', 1), picture('food-first', 2), picture('film', 2), picture('food-first', 4)],
      },
      {regions: 'ALL', format: 'NEXTGEN', ads: [picture('last-word', 1)]},
    ],
  },
}

async function start(answer: 'Accept all' | 'Reject all') {
  const reader = await application.reader({size: 'tablet'})
  await reader.open()
  await reader.page.getByRole('button', {name: answer}).click()
  await reader.page.getByRole('button', {name: 'Continue'}).click()
  await reader.page.getByRole('tab', {name: 'Home'}).waitFor()
  await waitUntilPersisted(reader.page)
  return reader
}

const read = (reader: Awaited<ReturnType<typeof start>>, edition: number) =>
  reader.open(`?applink=${encodeURIComponent(`orbzkmzkq://openPublication?publication_id=${edition}`)}`)
const pages = (page: Page, label: string) => page.getByLabel(label, {exact: true})
const advertisement = (page: Page) => page.getByRole('link', {name: 'Advertisement', exact: true})
const turn = async (page: Page, key: 'ArrowRight' | 'ArrowLeft') => {
  await page.keyboard.press(key)
  await page.waitForTimeout(500)
}
const counts = async () => (await fetch(`${application.url}sandbox/campaigns`)).json()
const adsViewed = async () =>
  (await application.engineCalls()).filter(({values}) => values[0] === 'VIEW_AD').map(({values}) => values[1])
const pagesViewed = async () => (await application.engineCalls()).filter(({values}) => values[0] === 'VIEW_PAGE').length
const offersAsked = async () => (await application.requests()).filter(({path}) => path.startsWith('/ads/offers/')).length

test('the reader shows no advertisements after the user has rejected consent', async () => {
  const reader = await start('Reject all')
  await read(reader, 7100)
  await pages(reader.page, 'Page 1 of 24').waitFor()
  await reader.page.waitForTimeout(4000)
  await turn(reader.page, 'ArrowRight')
  await pages(reader.page, 'Page 2 of 24').waitFor()
  expect(await offersAsked()).toBe(0)
  await reader.context.close()
})

test("an advertisement appears between two pages and opens the advertiser's site", async () => {
  const reader = await start('Accept all')
  const {page, context} = reader
  // The app sends this request when the edition is completely downloaded.
  const downloaded = page.waitForResponse('**/Confirm_Download', {timeout: 120_000})
  await read(reader, 7100)
  await pages(page, 'Page 1 of 24').waitFor()
  await turn(page, 'ArrowRight')
  await pages(page, 'Page 2 of 24').waitFor()
  // The advertisement is already mounted before the user turns to it.
  await advertisement(page).waitFor({state: 'attached'})
  // The hidden advertisement must not accept the focus. Otherwise the browser would scroll it into view, over the page.
  await advertisement(page).focus()
  expect(await advertisement(page).evaluate(link => link === document.activeElement)).toBe(false)
  await turn(page, 'ArrowRight')
  await pages(page, 'Advertisement').first().waitFor()
  await page.getByText('2 of 24', {exact: true}).waitFor()
  await expect.poll(counts).toMatchObject({'food-first': {seen: 1, followed: 0}})

  const opened = context.waitForEvent('page')
  await advertisement(page).click()
  const advertiser = await opened
  await advertiser.waitForURL('**/advertisers/tea')
  await advertiser.close()
  await expect.poll(counts).toMatchObject({'food-first': {seen: 1, followed: 1}})

  // The next advertisement is a video. Videos aren't supported, so the next page follows directly.
  await turn(page, 'ArrowRight')
  await page.getByText('3 of 24', {exact: true}).waitFor()
  await pages(page, 'Page 3 of 24').waitFor()
  // The first advertisement is also booked after page 4.
  for (let step = 0; step < 3; step++) await turn(page, 'ArrowRight')
  await pages(page, 'Page 5 of 24').waitFor()
  expect(await adsViewed()).toMatchObject([{position: 2}, {position: 4}])
  for (let step = 0; step < 3; step++) await turn(page, 'ArrowLeft')
  await pages(page, 'Page 3 of 24').waitFor()
  await downloaded
  await page.getByRole('button', {name: 'Tap me to go back to the kiosk'}).click()
  await waitUntilPersisted(page)

  // In this digital edition, the advertisement loads late. The app then inserts it before the open page, which must not count as
  // another page view.
  await application.faults([{path: '/ads/offers/last-word', delayMs: 3000}])
  await read(reader, 7102)
  await page.getByTestId('PageSwiper').press('ArrowRight')
  await expect.poll(pagesViewed).toBe(2)
  expect(await advertisement(page).count()).toBe(0)
  await advertisement(page).waitFor({state: 'attached'})
  await page.waitForTimeout(500)
  expect(await pagesViewed()).toBe(2)
  await turn(page, 'ArrowLeft')
  await expect.poll(counts).toMatchObject({'last-word': {seen: 1}})
  await turn(page, 'ArrowRight')
  await expect.poll(pagesViewed).toBe(3)

  // Offline, the edition opens on the page that was read last. The advertisement before this page can't be loaded, so going back
  // leads directly to page 2.
  await goOffline(page)
  await read(reader, 7100)
  await pages(page, 'Page 3 of 24').waitFor()
  await turn(page, 'ArrowLeft')
  await pages(page, 'Page 2 of 24').waitFor()
})
