import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {buildWeb} from '../scripts/build-web'
import {type Look, startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())

async function openArchive(look?: Look) {
  const {page, open} = await app.reader(look)
  await open()
  await app.passFirstStart(page)
  if (look?.size) await page.getByRole('tab', {name: 'Newspaper'}).click()
  else {
    await page.getByRole('tab', {name: 'More'}).click()
    await page.getByText('Newspaper').first().click()
  }
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  await card(page, 0).waitFor()
  return page
}

const card = (page: Page, place: number) => page.getByTestId(`Archive-PublicationCard${place}`)
const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click()
const category = (page: Page, name: string) => page.getByTestId('ArchiveScreen').getByRole('tab', {name})
const pressCard = (page: Page, place: number) => card(page, place).getByRole('button').first().click()

test('the tabs that hold editions can be chosen', async () => {
  const page = await openArchive()
  expect(await page.getByTestId('ArchiveScreen').getByRole('tab').allInnerTexts()).toEqual(['Recent', 'Supplements'])
  expect(await category(page, 'Recent').getAttribute('aria-selected')).toBe('true')

  await category(page, 'Supplements').click()
  await card(page, 0).getByText('Great Railway Journeys').waitFor()
  await press(page, 'Back')
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  expect(await category(page, 'Supplements').getAttribute('aria-selected')).toBe('true')
})

test('downloaded editions are removed after a question that names the room they free', async () => {
  const page = await openArchive({size: 'tablet'})
  expect(await page.getByRole('button', {name: 'Edit'}).isDisabled()).toBe(true)
  for (const place of [2, 4]) {
    await pressCard(page, place)
    await page.getByRole('button', {name: 'Tap me to go back to the kiosk'}).click()
  }
  await category(page, 'Downloaded').click()
  await card(page, 0).waitFor()
  await page.getByTestId('Archive-PublicationCardLast').waitFor()

  await press(page, 'Edit')
  await page.getByText('Select the downloaded edition(s) you want to remove').waitFor()
  await pressCard(page, 0)
  await press(page, 'Select All')
  await press(page, 'Deselect All')
  expect(await page.getByRole('button', {name: '0 downloads selected'}).isDisabled()).toBe(true)

  await press(page, 'Select All')
  await expect
    .poll(async () => {
      await press(page, 'Remove 2 downloads')
      const message = await page.getByText('This will free up').innerText()
      await page.getByRole('button', {name: 'Cancel', exact: true}).last().click()
      return message
    })
    .toMatch(/^This will free up [\d.]+ [kM]B space on your device$/)
  await press(page, 'Remove 2 downloads')
  await press(page, 'Remove')

  await category(page, 'Downloaded').waitFor({state: 'detached'})
  expect(await category(page, 'Recent').getAttribute('aria-selected')).toBe('true')
  expect(await page.getByRole('button', {name: 'Edit'}).isDisabled()).toBe(true)
})

test('without any edition the archive says so', async () => {
  await app.faults([{path: '/GetPublicationList', body: {ContentPackages: {}}, times: 0}])
  const {page, open} = await app.reader({size: 'tablet'})
  await open()
  await app.passFirstStart(page)
  await page.getByRole('tab', {name: 'Newspaper'}).click()
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  await page.getByText('No editions here yet').waitFor()
  expect(await page.getByTestId('ArchiveScreen').getByRole('tab').count()).toBe(0)
  await app.faults([])
})

test('a title may cut its archive into months', async () => {
  const showcase = await startApplication(await buildWeb('build/showcase', 'showcase'))
  const {page, open} = await showcase.reader({size: 'tablet'})
  const day = (date: string) => ({
    ContentPackagePublicationDate: `${date}T00:00:00`,
    ContentPackagePublishTime: `${date}T03:30:00Z`,
  })
  const dates = ['2026-04-01', '2026-03-31', '2026-03-30']
  await page.route(/GetPublicationList/, async route => {
    const response = await route.fetch()
    const {ContentPackages} = (await response.json()) as {ContentPackages: Record<string, object>}
    const kept = Object.entries(ContentPackages).slice(0, dates.length)
    const moved = kept.map(([id, contentPackage], index) => [id, {...contentPackage, ...day(dates[index]!)}])
    await route.fulfill({response, json: {ContentPackages: Object.fromEntries(moved)}})
  })
  await open()
  await page.getByRole('button', {name: 'Accept all'}).click()
  await page.getByText('National').click()
  await page.getByRole('button', {name: 'Continue'}).click()
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  await card(page, 0).first().waitFor()
  const months = page.getByTestId('ArchiveScreen').getByRole('heading', {level: 2})
  expect(await months.allInnerTexts()).toEqual(['April 2026', 'March 2026'])
  await showcase.stop()
}, 180_000)
