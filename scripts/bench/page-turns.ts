import type {Page} from 'playwright-core'

const PAGES = 12

/** Counts the frames that take longer than two frames at 60 Hz. */
const watchFrames = () => {
  const frames = {late: 0}
  let last = performance.now()
  const look = (now: number) => {
    if (now - last > 34) frames.late++
    last = now
    requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
  Object.assign(window, {frames})
}

const countLateFrames = (page: Page) => page.evaluate(() => (window as unknown as {frames: {late: number}}).frames.late)

/** Opens today's edition and waits until it is fully downloaded. */
export async function openTodaysEdition(page: Page) {
  await page.getByRole('button', {name: /^Today's Edition/}).click()
  await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()
  await page.evaluate(watchFrames)
}

/**
 * Turns twelve pages forward and back, including the advertisements between them. Returns the number of late frames per 24 turns.
 */
async function turnPages(page: Page) {
  const before = await countLateFrames(page)
  const surface = page.getByRole('group', {name: /^(Page \d+ of|Advertisement)/})
  let turns = 0
  for (const [key, end] of [
    ['ArrowRight', PAGES + 1],
    ['ArrowLeft', 1],
  ] as const) {
    const last = page.getByLabel(`Page ${end} of 24`, {exact: true})
    for (const most = turns + 2 * PAGES; turns < most && !(await last.isVisible()); turns++) {
      const shown = await surface.getAttribute('aria-label')
      await page.keyboard.press(key)
      await page.waitForTimeout(500)
      // Waits until the page has turned, which takes longer on a busy machine. Otherwise the next key press could turn past the
      // last page.
      while ((await surface.getAttribute('aria-label')) === shown) await page.waitForTimeout(100)
    }
    await last.waitFor()
  }
  return (((await countLateFrames(page)) - before) * 2 * PAGES) / turns
}

/**
 * Alternates between two browser pages, and returns the lowest number of late frames of each. Other load on the machine can only
 * add late frames.
 */
export async function comparePageTurns(one: Page, other: Page, rounds = 5) {
  const counts = new Map<Page, number[]>([
    [one, []],
    [other, []],
  ])
  for (let round = 0; round < rounds; round++) {
    for (const [page, late] of counts) {
      await page.bringToFront()
      late.push(await turnPages(page))
    }
  }
  if (process.env.VERBOSE) console.log([...counts.values()])
  return [...counts.values()].map(late => Math.min(...late)) as [number, number]
}
