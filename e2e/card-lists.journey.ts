import type {Page} from 'playwright-core'
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {disconnect, reconnect, startApplication} from './application'
import {recognise} from './recognise'
import {signIn} from './sign-in'

let app: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (app = await startApplication()))
beforeEach(() => app.faults([]))
afterAll(() => app.stop())

const card = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true}).last()
const heading = (page: Page, name: string) => page.getByRole('heading', {name}).last()
/** The web page that opens when a card is pressed. */
const letter = (page: Page) => page.frameLocator('iframe').last()
const back = (page: Page) => page.getByRole('button', {name: /(^Back|Tap me to go back to the Newsletter centre)$/}).last()

async function openNewsletters(reader: Awaited<ReturnType<typeof app.reader>>) {
  await reader.page.getByRole('tab', {name: 'More'}).click()
  await reader.page.getByText('Newsletters').first().click()
  await heading(reader.page, 'Newsletters').waitFor()
  return reader
}

const closeAlert = async (page: Page) => {
  await page.getByRole('dialog').getByRole('button').click()
  await page.getByRole('dialog').waitFor({state: 'detached'})
}
const countCalls = async (path: string) => (await app.requests()).filter(call => call.path.includes(path)).length

test('the back button returns from a newsletter through each nested list', async () => {
  const {page} = await openNewsletters(await app.openSharedDevice())
  const newest = card(page, /A train pulls out.*AM/i)
  await expect.poll(() => recognise(newest.locator('img'), `${app.url}site/pictures/night-trains-large.jpg`)).toBe('preview')
  await newest.click()
  await letter(page).getByRole('heading', {name: 'A train pulls out, and nobody is in a hurry'}).waitFor()
  await back(page).click()

  await card(page, /^Collections/).click()
  await card(page, /After dark/).click()
  await card(page, /Opera opens/).click()
  await letter(page)
    .getByRole('heading', {name: /Opera opens/})
    .waitFor()
  await back(page).click()
  await heading(page, 'After dark').waitFor()
  await back(page).click()
  await heading(page, 'Collections').waitFor()
  await back(page).click()
  await card(page, /^The morning boat/i).waitFor()
  // If the user goes back before a card list has loaded, the list must not open afterwards.
  await app.faults([{path: '/cardlists/', delayMs: 700}])
  await card(page, /^Collections/).click()
  await back(page).click()
  await page.waitForTimeout(1500)
  await page.getByRole('tab', {name: 'More'}).click({timeout: 2000})
  await page.getByRole('heading', {name: 'More'}).waitFor()
})

test('links and forms in a newsletter for another site open a browser window, and the newsletter stays open', async () => {
  const {page, context} = await openNewsletters(await app.openSharedDevice())
  await card(page, /A train pulls out.*AM/i).click()
  const title = letter(page).getByRole('heading', {name: 'A train pulls out, and nobody is in a hurry'})
  const otherSite = `${app.url.replace('127.0.0.1', 'localhost')}site/letters/`
  const content = `<a href="${otherSite}">Other site</a> <a href="/site/counted/">Customer service</a>
    <form method="post" action="${otherSite}?form"><button>Subscribe</button></form>`
  await title.evaluate((element, html) => element.insertAdjacentHTML('afterend', html), content)
  const opened = context.waitForEvent('page')
  await letter(page).getByRole('link', {name: 'Other site'}).click()
  expect((await opened).url()).toBe(otherSite)
  const [response] = await Promise.all([
    context.waitForEvent('page'),
    letter(page).getByRole('button', {name: 'Subscribe'}).click(),
  ])
  await response.waitForURL(`${otherSite}?form`)
  await page.waitForTimeout(500)
  await title.waitFor()
  // The link redirects to a page that links can't open in the app.
  await app.faults([{path: '/site/counted/', status: 302, headers: {Location: `${app.url}site/customer/`}, times: 0}])
  const windowCount = context.pages().length
  await letter(page).getByRole('link', {name: 'Customer service'}).first().click()
  await letter(page).getByRole('heading', {name: 'Customer service'}).waitFor()
  expect(context.pages()).toHaveLength(windowCount)
})

test('a single login gives access to all newsletters for subscribers', async () => {
  const reader = await app.reader()
  await reader.open()
  await app.passFirstStart(reader.page)
  // The publisher has ended the session. The app must open a new one in the background.
  await fetch(`${app.url}sandbox/sessions`, {method: 'DELETE'})
  const {page, context} = await openNewsletters(reader)
  const read = async (title: string) => {
    await letter(page).getByRole('heading', {name: title}).waitFor()
    await letter(page).getByText('You read this with your subscription.').waitFor()
  }
  await card(page, /^The small print/i).click()
  // The redirect must not lose the credentials.
  const Location = `${app.url}site/newsletters/small-print/1?from=app`
  await app.faults([{path: '/site/newsletters/small-print/1', status: 302, headers: {Location}}])
  await signIn(context, () => card(page, /^\w+day .*The insurer who paid/).click())
  await read('The insurer who paid before he was asked')
  expect(page.url()).toBe(app.url)

  const asked = await countCalls('card-credentials')
  await back(page).click()
  await card(page, /What your heat pump/).click()
  await read('What your heat pump isn’t telling you')
  expect(await countCalls('card-credentials')).toBe(asked)
  await back(page).click()

  // The credentials for newsletters have expired. The app must request new ones in the background.
  await page.clock.setFixedTime(Date.now() + 25 * 60 * 60 * 1000)
  await card(page, /^\w+day .*The insurer who paid/).click()
  await read('The insurer who paid before he was asked')
  expect(await countCalls('card-credentials')).toBe(asked + 1)
  await back(page).click()
  await back(page).click()

  // The lists were fetched without an account, so they are fetched again after the login.
  const askedLast = async () => (await app.requests()).filter(call => call.path.endsWith('cardlists/newsletter')).at(-1)?.body
  await expect.poll(askedLast).toMatchObject({SubscriptionId: 4201})
  await card(page, /^Behind the counter/).click()
  await card(page, 'A pass within the address').click()
  await letter(page).getByRole('heading', {name: 'The insurer who paid before he was asked'}).waitFor()
  await back(page).click()
  await card(page, 'The page says E5').click()
  const login = context.waitForEvent('page')
  await closeAlert(page)
  await (await login).getByLabel('Email address').waitFor()
})

test("a card that can't be opened shows an error message", async () => {
  const {page} = await openNewsletters(await app.openSharedDevice())
  await card(page, /^Behind the counter/).click()
  for (const name of ['The page says E2', 'The page says 429', 'The list says E24', 'A picture that no card can open']) {
    // A double tap must show only one alert.
    await card(page, name).dblclick()
    await closeAlert(page)
  }
  await card(page, 'A pass that has ended').click()
  await page.getByRole('heading', {name: "Sorry, something didn't work."}).waitFor()
})

test('card lists show an offline message and reload when the connection returns', async () => {
  const {page, context} = await app.openSharedDevice()
  await page.getByRole('tab', {name: 'More'}).click()
  await disconnect(page)
  // Simulates a captive portal, such as the Wi-Fi of a train: it answers all requests itself until the user has logged in.
  await app.faults([{path: '/connectivity', status: 200, body: 'Welcome on board', times: 0}])
  await reconnect(page)
  await page.getByText('Newsletters').first().click()
  const message = page.getByRole('heading', {name: 'No internet'})
  await message.waitFor()
  await disconnect(page)
  expect(await message.isVisible()).toBe(true)
  await app.faults([])
  await context.setOffline(false)
  await card(page, /^Platform nine/i).waitFor()

  await disconnect(page)
  await card(page, /A train pulls out.*AM/i).click()
  await closeAlert(page)
  await reconnect(page)
  await card(page, /A train pulls out.*AM/i).click()
  const title = letter(page).getByRole('heading', {name: 'A train pulls out, and nobody is in a hurry'})
  await title.waitFor()
  await context.setOffline(true)
  await page.waitForTimeout(500)
  expect(await title.isVisible()).toBe(true)
})
