import axe, {type AxeResults} from 'axe-core'
import type {Page} from 'playwright-core'
import {expect} from 'vitest'

/** Framed pages are the publisher's. By night only the colours are others. */
const checks = {dark: '{runOnly: ["color-contrast"], iframes: false}', light: '{iframes: false}'}

/** Until everything wears its colours: what is just fading in or out is fainter than it will be. */
async function waitForColours() {
  for (const _picture of ['under way', 'next']) await new Promise(requestAnimationFrame)
  const fading = document.getAnimations().filter(({effect}) => effect?.getComputedTiming().endTime !== Infinity)
  await Promise.allSettled(fading.map(({finished}) => finished))
}

/** Pictures and fonts of the title that haven't come. Until a font has, another stands in for it. */
function findMissing() {
  const pictures = [...document.images].filter(picture => picture.checkVisibility() && !picture.naturalWidth)
  const standIns = [...document.fonts].filter(({display}) => display === 'fallback')
  return [...pictures.map(({src}) => `missing: ${src}`), ...standIns.map(({family, weight}) => `missing: ${family} ${weight}`)]
}

/** Rows of lists may just be fading in, moved by scripts. */
const LONGEST_FADE = 3000

async function findSerious(page: Page, colorScheme: keyof typeof checks): Promise<string[]> {
  const {violations} = await page.evaluate<AxeResults>(`axe.run(${checks[colorScheme]})`)
  const serious = violations.filter(({impact}) => impact === 'serious' || impact === 'critical')
  return serious.flatMap(({id, nodes}) => nodes.map(({html}) => `${colorScheme}: ${id}: ${html}`))
}

/** What keeps readers out who hear the screen, use a keyboard or need strong contrast, by day and by night. */
export async function findBarriers(page: Page) {
  const barriers: string[] = []
  await expect.poll(() => page.evaluate(findMissing)).toEqual([])
  await page.evaluate(axe.source)
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({colorScheme})
    await page.evaluate(waitForColours)
    let found = await findSerious(page, colorScheme)
    const end = Date.now() + LONGEST_FADE
    while (found.length && Date.now() < end) found = await findSerious(page, colorScheme)
    barriers.push(...found)
  }
  return barriers
}
