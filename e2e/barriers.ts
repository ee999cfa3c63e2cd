import axe, {type AxeResults} from 'axe-core'
import type {Page} from 'playwright-core'
import {expect} from 'vitest'

/**
 * Options for axe. The publisher's web pages in frames aren't checked. Dark mode only changes colours, so only their contrast is
 * checked.
 */
const checks = {dark: '{runOnly: ["color-contrast"], iframes: false}', light: '{iframes: false}'}

/** Waits for running animations, because the contrast is lower during a fade. */
async function waitForAnimations() {
  for (const _picture of ['under way', 'next']) await new Promise(requestAnimationFrame)
  const fading = document.getAnimations().filter(({effect}) => effect?.getComputedTiming().endTime !== Infinity)
  await Promise.allSettled(fading.map(({finished}) => finished))
}

/**
 * Returns images and fonts that haven't loaded yet. Fonts with `display: fallback` are local replacements that the app uses until
 * the newspaper's fonts have loaded.
 */
function findMissing() {
  const pictures = [...document.images].filter(picture => picture.checkVisibility() && !picture.naturalWidth)
  const standIns = [...document.fonts].filter(({display}) => display === 'fallback')
  return [...pictures.map(({src}) => `missing: ${src}`), ...standIns.map(({family, weight}) => `missing: ${family} ${weight}`)]
}

/**
 * Maximum duration in milliseconds of fades that are animated by JavaScript, as in list rows. `getAnimations()` doesn't return
 * these.
 */
const LONGEST_FADE = 3000

async function findViolations(page: Page, colorScheme: keyof typeof checks): Promise<string[]> {
  const {violations} = await page.evaluate<AxeResults>(`axe.run(${checks[colorScheme]})`)
  const serious = violations.filter(({impact}) => impact === 'serious' || impact === 'critical')
  return serious.flatMap(({id, nodes}) => nodes.map(({html}) => `${colorScheme}: ${id}: ${html}`))
}

/** Returns serious accessibility problems for screen readers, keyboard use and contrast, in dark and light mode. */
export async function findBarriers(page: Page) {
  const barriers: string[] = []
  await expect.poll(() => page.evaluate(findMissing)).toEqual([])
  await page.evaluate(axe.source)
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({colorScheme})
    await page.evaluate(waitForAnimations)
    let found = await findViolations(page, colorScheme)
    const end = Date.now() + LONGEST_FADE
    while (found.length && Date.now() < end) found = await findViolations(page, colorScheme)
    barriers.push(...found)
  }
  return barriers
}
