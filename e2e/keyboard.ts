import type {Page} from 'playwright-core'
import {expect} from 'vitest'

const PATIENCE = 30_000

/** What a screen reader calls the element that has the focus. */
const readFocus = () => {
  const {ariaLabel, title, textContent} = document.activeElement as HTMLElement
  return ariaLabel || title || textContent || ''
}

/** A reader without mouse and screen: he goes by what is said of the focus. */
export function createKeyboard(page: Page) {
  const type = (text: string) => page.keyboard.type(text)
  const key = (name: string) => page.keyboard.press(name)
  const goTo = async (name: string | RegExp) => {
    const end = Date.now() + PATIENCE
    const isThere = (heard: string) => (typeof name === 'string' ? heard === name : name.test(heard))
    while (!isThere(await page.evaluate(readFocus))) {
      if (Date.now() > end) throw new Error(`The Tab key never reached ${name}`)
      await key('Tab')
    }
  }
  return {
    type,
    key,
    goTo,
    press: async (name: string | RegExp) => {
      await goTo(name)
      await key('Enter')
    },
    /** Something has the focus without any doing of his. */
    hear: (name: string) => expect.poll(() => page.evaluate(readFocus), {timeout: PATIENCE}).toBe(name),
  }
}
