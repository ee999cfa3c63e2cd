import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {buildWeb} from '../scripts/build-web'
import {startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
let page: Page

beforeAll(async () => {
  process.env.TITLE = 'showcase'
  process.env.DIST = await buildWeb('build/showcase')
  app = await startApplication()
  const reader = await app.reader()
  page = reader.page
  await reader.open()
  await page.getByRole('button', {name: 'Accept all'}).click()
}, 180_000)
afterAll(() => app.stop())

const press = (name: string) => page.getByRole('button', {name, exact: true}).click()
const cover = (id: number) => page.locator(`img[src*="preview-${id}"]`).first()

test('the kiosk shows the editions of the region that was chosen, until another one is', async () => {
  await page.getByRole('radio', {name: 'National'}).click()
  await press('Continue')
  await cover(710001).waitFor({state: 'attached'})

  await press('National')
  await page.getByRole('radio', {name: 'Harbour and coast'}).click()
  await press('Continue')
  await page.getByRole('button', {name: 'Harbour and coast'}).waitFor()
  await cover(730001).waitFor({state: 'attached'})
})

test('header actions that find no room fold into a menu', async () => {
  await press('More actions')
  await page.getByTestId('HeaderActions-Menu').getByRole('button').first().waitFor()
  expect(await page.getByTestId('HeaderActions-Menu').getByRole('button').count()).toBe(3)
  await press('Close the action menu')
  await page.getByTestId('HeaderActions-Menu').waitFor({state: 'detached'})
})

test('another reading format is taken over once its sheet is gone', async () => {
  await press('Discover now')
  await page.getByTestId('PreferredReadingFormat-DaziDar').click()
  await page.getByTestId('ReadingFormatSheet').waitFor({state: 'detached'})
  await page.getByText('Read our ePaper Editions').waitFor()
  const asked = (await app.requests()).filter(({path}) => path.includes('GetPublicationList')).at(-1)
  expect(asked?.body).toMatchObject({PreferredFormat: 'DaziDar'})
})
