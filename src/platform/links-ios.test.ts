import {expect, test, vi} from 'vitest'

let receiveUrl: (event: {url: string}) => void
const Linking = {addEventListener: (_: string, listener: typeof receiveUrl) => (receiveUrl = listener)}
const events: string[] = []
/** Contains a function for each opened page, which closes it. */
const openPages: ((result: {type: 'dismiss'}) => void)[] = []
let isOpening = false
const webBrowser = {
  openBrowserAsync: async () => (isOpening ? {type: 'locked'} : new Promise(resolve => openPages.push(resolve))),
  dismissBrowser: async () => {
    events.push('page closed')
    openPages.at(-1)!({type: 'dismiss'})
  },
}

vi.mock('react-native', () => ({Linking}))
vi.mock('expo-web-browser', () => webBrowser)

// Without the file extension, the tests would load the mocks.
const {links} = (await import('./links.ts' as string)) as typeof import('./links')
const {browser} = (await import('./browser.ts' as string)) as typeof import('./browser')

test('a link closes the external page that covers the app, and is otherwise followed before the app becomes active', async () => {
  links.onUrl(url => events.push(url))
  // If the user closes the first page at once, the library never reports this.
  for (const count of [1, 2]) {
    void browser.open('https://printers.example')
    await vi.waitFor(() => expect(openPages).toHaveLength(count))
  }
  isOpening = true
  // The library refuses the second tap of a double tap.
  expect(await browser.open('https://printers.example')).toEqual({type: 'locked'})
  receiveUrl({url: 'app://first'})
  await vi.waitFor(() => expect(events).toEqual(['page closed', 'app://first']))
  receiveUrl({url: 'app://second'})
  expect(events).toEqual(['page closed', 'app://first', 'app://second'])
})
