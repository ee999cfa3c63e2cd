import type {Page} from 'playwright-core'

const TIMEOUT = 30_000

/** The name that a screen reader announces for the focused element. */
const readFocus = () => {
  const {ariaLabel, title, textContent} = document.activeElement as HTMLElement
  return ariaLabel || title || textContent || ''
}

/** Controls the app like a user who relies on a keyboard and a screen reader. */
export function createKeyboard(page: Page) {
  const key = (name: string) => page.keyboard.press(name)
  const until = async (name: string | RegExp, wait: () => Promise<unknown>) => {
    const isThere = (heard: string) => (typeof name === 'string' ? heard === name : name.test(heard))
    for (const end = Date.now() + TIMEOUT; !isThere(await page.evaluate(readFocus)); await wait()) {
      if (Date.now() > end) throw new Error(`The focus never reached ${name}`)
    }
  }
  const moveFocusTo = (name: string | RegExp) => until(name, () => key('Tab'))
  return {
    key,
    type: (text: string) => page.keyboard.type(text),
    moveFocusTo,
    press: async (name: string | RegExp) => {
      await moveFocusTo(name)
      await key('Enter')
    },
    /** Waits until the app itself moves the focus to the element with this name. */
    waitForFocus: (name: string | RegExp) => until(name, () => page.waitForTimeout(50)),
  }
}
