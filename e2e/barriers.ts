import axe, {type AxeResults} from 'axe-core'
import type {Page} from 'playwright-core'

const schemes = ['light', 'dark'] as const
/** Until the application wears the other colours. */
const nextPictures = () => new Promise<void>(resolve => requestAnimationFrame(() => requestAnimationFrame(() => resolve())))

/** What keeps readers out who hear the screen, use a keyboard or need strong contrast, by day and by night. */
export async function findBarriers(page: Page) {
  const barriers = new Set<string>()
  await page.evaluate(axe.source)
  for (const colorScheme of schemes) {
    await page.emulateMedia({colorScheme})
    await page.evaluate(nextPictures)
    // Framed pages are the publisher's.
    const {violations} = await page.evaluate<AxeResults>('axe.run({iframes: false, resultTypes: ["violations"]})')
    for (const {id, impact, nodes} of violations) {
      if (impact !== 'serious' && impact !== 'critical') continue
      for (const {html} of nodes) barriers.add(`${id} (${colorScheme}): ${html}`)
    }
  }
  await page.emulateMedia({colorScheme: 'light'})
  return [...barriers]
}
