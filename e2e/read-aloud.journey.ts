import type {Page} from 'playwright-core'
import {afterAll, beforeAll, expect, test} from 'vitest'

import {buildWeb} from '../scripts/build-web'
import {startApplication} from './application'

declare const spoken: string[]

let app: Awaited<ReturnType<typeof startApplication>>
beforeAll(async () => void (app = await startApplication(await buildWeb('build/showcase', 'showcase'))), 180_000)
afterAll(() => app.stop())

/** A voice that takes 100 ms for a word, and notes what it was given. */
const voice = `
  let timer
  window.spoken = []
  const engine = {
    getVoices: () => [{}],
    cancel: () => clearInterval(timer),
    speak: utterance => {
      spoken.push(utterance.text)
      const words = [...utterance.text.matchAll(/\\S+/g)]
      timer = setInterval(() => {
        const word = words.shift()
        if (word) return utterance.onboundary({name: 'word', charIndex: word.index})
        clearInterval(timer)
        utterance.onend()
      }, 100)
    },
  }
  Object.defineProperty(window, 'speechSynthesis', {value: engine})`

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true})
const miniPlayer = (page: Page) => page.getByTestId('MiniPlayer')

/** Opens the article that stands at this place of the front page. */
async function openArticle(x: number, y: number) {
  const {page, context, open} = await app.reader()
  await context.addInitScript(voice)
  await open()
  await button(page, 'Accept all').click()
  await page.getByRole('radio', {name: 'The Quillet', exact: true}).click()
  await button(page, 'Continue').click()
  await page.getByRole('radio', {name: 'National'}).click()
  await button(page, 'Continue').click()
  await page.getByTestId('PublicationCard').first().click()
  await page.getByTestId('Page-print').first().waitFor()
  // The places of the articles arrive behind the page.
  const isOpen = async () => {
    await page.mouse.click(x, y)
    await page.waitForTimeout(500)
    return page.getByTestId('ArticleViewer-Speaker').isVisible()
  }
  await expect.poll(isOpen, {timeout: 20_000}).toBe(true)
  return {page, context}
}

test('the device reads an article out, and goes on from where it paused', async () => {
  const {page} = await openArticle(320, 290)
  await page.getByTestId('ArticleViewer-Speaker').click()
  await miniPlayer(page).getByText('Museum finds key').waitFor()
  await page.waitForTimeout(1500)
  await button(page, 'Tap me to pause the media').click()
  await button(page, 'Tap me to play the media').click()
  const [all, rest] = await page.evaluate(() => spoken)
  expect(all).toMatch(/^Museum finds key, seeks door\. Aldmere\. Curators at/)
  expect(all!.endsWith(rest!)).toBe(true)
  expect(all!.length - rest!.length).toBeGreaterThan(30)

  await page.getByTestId('ArticleViewer-Close').click()
  await miniPlayer(page).waitFor({state: 'detached'})
})

test('an article that was recorded is played, and those behind it; off line the device reads it', async () => {
  const {page, context} = await openArticle(120, 300)
  await page.getByTestId('ArticleViewer-Speaker').click()
  await miniPlayer(page).getByText('A town buys back its own harbour').waitFor()
  await miniPlayer(page).getByText('The Quillet').click()
  await button(page, 'Tap me to open the audio queue').click()
  await page.getByRole('dialog').getByText('What the moss remembers').waitFor()
  await page.keyboard.press('Escape')
  await button(page, 'Tap me to minimize the media player').click()

  await context.setOffline(true)
  await page.getByTestId('ArticleViewer-Speaker').click()
  await miniPlayer(page).getByText('The Quillet').waitFor({state: 'detached'})
  expect(await page.evaluate(() => spoken[0])).toMatch(/^A town buys back/)
})
