import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {type Look, startApplication} from './application'

let application: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (application = await startApplication()))
afterAll(() => application.stop())

async function openGallery(look?: Look) {
  const {page, open} = await application.reader(look)
  await open('?gallery')
  await page.getByRole('heading', {name: 'Buttons'}).waitFor()
  return page
}

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click()

test('a second modal takes the place of the first in the slot', async () => {
  const page = await openGallery()
  const first = page.getByText('First modal in the slot')
  const second = page.getByText('Second modal in the slot')
  await press(page, 'Modal slot')
  await first.waitFor()
  await press(page, 'Replace me')
  await second.waitFor()
  expect(await first.count()).toBe(0)
  await press(page, 'Empty the slot')
  await second.waitFor({state: 'detached'})
})

test('the popup closes after two seconds, counted anew for each request, or stays until it is closed', async () => {
  const page = await openGallery()
  const popup = page.getByTestId('popup-container')
  await press(page, 'Popup, 2 seconds')
  await page.waitForTimeout(1200)
  await press(page, 'Popup, 2 seconds')
  await page.waitForTimeout(1200)
  expect(await popup.isVisible()).toBe(true)
  await popup.waitFor({state: 'detached', timeout: 1500})

  await press(page, 'Popup that stays')
  await page.waitForTimeout(2500)
  expect(await popup.isVisible()).toBe(true)
  await popup.getByRole('button', {name: 'Close'}).click()
  await popup.waitFor({state: 'detached'})
})

test('the strip of tabs shows its active tab in the middle, and a pressed one', async () => {
  const page = await openGallery()
  const strip = page.getByTestId('HorizontalSwiper').filter({hasText: 'Obituaries'}).first()
  // The gap behind a tab counts as a part of it.
  const halfGap = 5
  const tab = (name: string) => strip.getByRole('tab', {name})
  const getOffCentre = async (name: string) => {
    const [inner, outer] = [await tab(name).boundingBox(), await strip.boundingBox()]
    if (!inner || !outer) throw new Error(`${name} is not laid out`)
    return Math.abs(inner.x + inner.width / 2 - outer.x - outer.width / 2)
  }
  await expect.poll(() => getOffCentre('Culture')).toBeLessThan(halfGap)

  await tab('Business').click()
  await page.getByText('Last tab pressed: Business 3').waitFor()
  expect(await tab('Business').getAttribute('aria-selected')).toBe('true')
  await expect.poll(() => getOffCentre('Business')).toBeLessThan(halfGap)
})

test('pickers hand back values of the kind that they were given', async () => {
  const page = await openGallery()
  await page.getByRole('combobox', {name: 'Editions to keep'}).selectOption('14')
  await page.getByRole('combobox', {name: 'Environment'}).selectOption('staging')
  await page.getByRole('radio', {name: 'South coast'}).click()
  await page.getByRole('radio', {name: 'Made for phones'}).click()
  const picked = JSON.parse((await page.getByTestId('Gallery-Picked').textContent()) ?? '')
  expect(picked).toEqual({count: 14, environment: 'staging', region: 2, format: 'optimised'})
})

test('every icon is there, and every control can be reached and hit', async () => {
  const page = await openGallery({scheme: 'dark'})
  expect(await page.getByTestId('Gallery-Icon').count()).toBe(93)
  const faults = await page.evaluate(() =>
    [
      ...document.querySelectorAll<HTMLElement>(
        'button, a, input, select, [role=button], [role=tab], [role=radio], [role=switch]',
      ),
    ]
      .filter(control => {
        const reach = [control, ...control.children].map(element => element.getBoundingClientRect())
        const isLarge = reach.some(({width, height}) => Math.max(width, height) >= 44)
        const name = control.getAttribute('aria-label') || control.textContent
        const isOff = control.matches(':disabled, [aria-disabled=true]')
        return !isLarge || !name || (control.tabIndex < 0 && !isOff)
      })
      .map(control => control.outerHTML.slice(0, 200)),
  )
  expect(faults).toEqual([])
})
