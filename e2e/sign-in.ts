import type {BrowserContext} from 'playwright-core'

/** Signs in on the publisher's login page, which `press` opens in a new window. */
export async function signIn(context: BrowserContext, press: () => Promise<void>, name: 'ida' | 'tom' = 'ida') {
  const opened = context.waitForEvent('page')
  await press()
  // If the browser blocks the new window because the press was too long ago, the app shows a dialog with a button that opens it.
  const asked = context.pages()[0]!.getByRole('dialog', {name: 'Open a new window?'}).getByRole('button', {name: 'Open'})
  asked.click({timeout: 0}).catch(() => undefined)
  const window = await opened
  await window.getByLabel('Email address').fill(`${name}@quillet.invalid`)
  await window.getByLabel('Password').fill(name === 'ida' ? 'night train' : 'post boat')
  await Promise.all([window.waitForEvent('close'), window.getByRole('button', {name: 'Sign in'}).click()])
}
