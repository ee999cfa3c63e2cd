import axe, {type AxeResults} from 'axe-core'
import type {Page} from 'playwright-core'

const STARTS_OR_ENDS = 300
/** Framed pages are the publisher's. By night only the colours are others. */
const checks = {light: '{iframes: false}', dark: '{runOnly: ["color-contrast"], iframes: false}'}

/** What keeps readers out who hear the screen, use a keyboard or need strong contrast, by day and by night. */
export async function findBarriers(page: Page) {
  const barriers: string[] = []
  await page.evaluate(axe.source)
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({colorScheme})
    // What is just fading in or out is fainter than it will be.
    await page.waitForTimeout(STARTS_OR_ENDS)
    const {violations} = await page.evaluate<AxeResults>(`axe.run(${checks[colorScheme]})`)
    const serious = violations.filter(({impact}) => impact === 'serious' || impact === 'critical')
    barriers.push(...serious.flatMap(({id, nodes}) => nodes.map(({html}) => `${colorScheme}: ${id}: ${html}`)))
  }
  return barriers
}
