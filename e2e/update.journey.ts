import {afterAll, beforeAll, expect, test} from 'vitest'

import {waitUntilCached, completeTutorial, startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())

const news = ['Listen to The Quillet', 'Easier on the eyes', 'Find any story', 'The newspaper, page by page']

test.each([1, 28])('a downloaded edition still opens after an offline update from state version %i', async version => {
  const {context, page, open} = await app.reader({size: 'tablet'})
  await open()
  await app.passFirstStart(page)
  await waitUntilCached(page)

  await open(`sandbox/old-installation/${version}`)
  const update = page.getByRole('link', {name: 'Update the app'})
  await update.waitFor()
  await context.setOffline(true)
  await update.click()
  await page.getByRole('button', {name: 'Accept all'}).click()
  // After an update from a very old version, the app announces all new features, one after the other.
  for (const title of version === 1 ? news : []) {
    const heading = page.getByText(title)
    await heading.waitFor()
    await page.getByRole('button', {name: 'Not now'}).click()
    await heading.waitFor({state: 'hidden'})
  }
  await page.getByRole('tab', {name: 'Newspaper'}).click()
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  await page.getByRole('tab', {name: 'Downloaded'}).click()
  await page.getByTestId('ArchiveScreen').getByTestId('PublicationCard').last().click()
  // The tests disable the tutorial through the remote configuration. Offline, this configuration can't be fetched, so the
  // tutorial opens.
  await completeTutorial(page)
  const firstPage = page.frameLocator('iframe[src*="page-410001"]')
  await firstPage.getByRole('heading', {name: 'The river is clean enough to swim in'}).waitFor()
  expect(await page.getByRole('button', {name: 'Continue'}).count()).toBe(0)
  await context.close()
})
