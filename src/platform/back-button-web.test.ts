import {expect, test, vi} from 'vitest'

import {onBackButton} from './back-button.web'
import {patchHistory} from './page-view/shared-history'

const app = Object.assign(new EventTarget(), {querySelector: () => null})
const state = {backSteps: 100}
vi.stubGlobal('window', app)
vi.stubGlobal('document', app)
vi.stubGlobal('history', {state})

/** Simulates the browser going back by one of the app's history entries. */
const removeEntry = () => {
  state.backSteps--
  app.dispatchEvent(new Event('popstate'))
}

function openPage() {
  let settle: {resolve: () => void; reject: () => void}
  const step = () => ({committed: new Promise<void>((resolve, reject) => void (settle = {resolve, reject}))})
  const entries = [{key: 'list'}, {key: 'article'}]
  const members = {canGoBack: true, currentEntry: {index: 1}, entries: () => entries, back: step, traverseTo: step}
  const navigation = Object.assign(new EventTarget(), members)
  const page = {navigation, history: {} as History, location: {}}
  patchHistory(page as unknown as Window)
  const navigate = (navigationType: string) => navigation.dispatchEvent(Object.assign(new Event('navigate'), {navigationType}))
  return {goBack: () => page.history.back(), navigate, resolve: () => settle.resolve(), reject: () => settle.reject()}
}

type Page = ReturnType<typeof openPage>

test.each<[string, (page: Page) => void]>([
  ['succeeds', page => (removeEntry(), page.navigate('traverse'))],
  ['succeeds without removing an entry of the application', page => page.navigate('traverse')],
  ['succeeds while another page loads', page => (openPage(), removeEntry(), page.navigate('traverse'))],
  ['succeeds while the page follows a link', page => (page.navigate('push'), removeEntry(), page.navigate('traverse'))],
  ['is canceled by the user', removeEntry],
  ['fails', page => page.reject()],
  ['leads to the current entry', page => page.resolve()],
])('the app handles the back button after a page’s `history.back()` %s', async (_, finish) => {
  const handlePress = vi.fn(() => true)
  const unsubscribe = onBackButton(handlePress)
  const page = openPage()
  page.goBack()
  finish(page)
  await Promise.resolve()
  expect(handlePress).not.toHaveBeenCalled()
  removeEntry()
  expect(handlePress).toHaveBeenCalledOnce()
  unsubscribe()
})

test('a press that makes a hosted page go back is handled only once', () => {
  const page = openPage()
  const handlePress = vi.fn(() => (page.goBack(), true))
  const unsubscribe = onBackButton(handlePress)
  removeEntry()
  removeEntry()
  expect(handlePress).toHaveBeenCalledOnce()
  unsubscribe()
})
