import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())

async function start(look: Parameters<typeof app.reader>[0] = {}) {
  const reader = await app.reader(look)
  await reader.open()
  await app.passFirstStart(reader.page)
  return reader
}

const tab = (page: Page, name: string) => page.getByRole('tab', {name})
/** The page that a module shows. */
const pageOf = (page: Page, title: string) => page.frameLocator(`iframe[title="${title}"]`)

test.each(['phone', 'tablet'] as const)('every module shows its page on a %s, and keeps it', async size => {
  const {page} = await start({size})
  const home = pageOf(page, 'Home')
  await home.getByRole('heading', {name: 'The night train comes home'}).waitFor()
  expect(await home.locator('#reader').textContent()).toMatch(
    new RegExp(`Android ${size} · light · text at 100 % · reading as a guest`),
  )

  await tab(page, 'Latest').click()
  await pageOf(page, 'Latest').getByRole('button', {name: 'World'}).click()

  await tab(page, 'Puzzles').click()
  const puzzles = pageOf(page, 'Puzzles')
  await puzzles.locator('.board .chosen').click()
  await puzzles.getByRole('button', {name: '4', exact: true}).click()

  await tab(page, 'Search').click()
  await pageOf(page, 'Search').getByRole('searchbox').fill('signalman')
  await pageOf(page, 'Search').getByText('1 article for “signalman”').waitFor()

  await tab(page, 'More').click()
  await page.getByText('Podcasts').first().click()
  await pageOf(page, 'Podcasts').getByText('What the moss remembers').waitFor()
  await page.getByRole('heading', {name: 'Podcasts'}).waitFor()

  await tab(page, 'Latest').click()
  expect(await pageOf(page, 'Latest').getByRole('button', {name: 'World'}).getAttribute('aria-pressed')).toBe('true')
  await tab(page, 'Puzzles').click()
  expect(await puzzles.locator('.board .chosen').textContent()).toBe('4')
})
