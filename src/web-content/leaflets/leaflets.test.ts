import {beforeEach, expect, test, vi} from 'vitest'

import {EAnalyticsEvent} from '#/core/events/event-names'
import * as report from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {browserOpener} from '#/core/navigation/browser-opener'

import {trackFolviaLastPageViewed} from './last-page-viewed'
import {getFolviaLastPageConfig, isFolviaConfigured} from './leaflet-settings'
import {closeFolviaDocument, openFolviaDocument} from './opened-document'
import {handleFolviaBrowserOrShareMessage, readFolviaMessage} from './page-messages'
import {folviaInjectedScript} from './page-script'
import {removeUserToken, addUserToken} from './user-token'

const reportEvent = vi.spyOn(report, 'reportEvent').mockImplementation(() => undefined)
beforeEach(() => reportEvent.mockClear())

const folviaConfig = {androidUrl: 'https://a.invalid/?r=', iosUrl: 'https://i.invalid/?r=', defaultRegion: 'x'}

test.each([
  ['all publications have leaflets', true, {folviaConfig}, undefined],
  ['the URL for iOS is missing', false, {folviaConfig: {...folviaConfig, iosUrl: ''}}, undefined],
  ['the publication is in the list', true, {folviaConfig, publicationTitlePositions: [1, 2]}, 2],
  ['the publication is not in the list', false, {folviaConfig, publicationTitlePositions: [1, 2]}, 3],
  ['the publication is unknown', false, {folviaConfig, publicationTitlePositions: [1, 2]}, undefined],
  ['the list of publications is empty', false, {folviaConfig, publicationTitlePositions: []}, 1],
  ['no leaflets are configured', false, undefined, 1],
])('displays leaflets after an edition if %s: %s', (_case, isShown, lastPage, titlePosition) => {
  expect(isFolviaConfigured(getFolviaLastPageConfig(lastPage, titlePosition))).toBe(isShown)
})

test.each(['https://a.invalid/?r=north', 'https://a.invalid/leaflets/north'])(
  'adds the user’s token to the URL %s and removes it again',
  url => {
    const withToken = addUserToken(url, 'a&b/c=')
    expect(withToken).toBe(`${url}&atok=a%26b%2Fc%3D`)
    expect(removeUserToken(withToken)).toBe(url)
    expect(removeUserToken(`${withToken}&page=2#top`)).toBe(`${url}&page=2#top`)
    expect(addUserToken(url)).toBe(url)
  },
)

test('opens only web URLs as leaflets', () => {
  const warning = vi.spyOn(FileLog, 'warning').mockImplementation(() => undefined)
  for (const url of [undefined, 'javascript:alert(1)', 'file:///data/secrets']) openFolviaDocument(url)
  closeFolviaDocument()
  expect([reportEvent.mock.calls, warning.mock.calls.length]).toEqual([[], 3])

  openFolviaDocument('https://shop.invalid/?atok=secret')
  closeFolviaDocument()
  closeFolviaDocument()
  const {OPENED_FOLVIA_PUBLICATION: opened, CLOSED_FOLVIA_PUBLICATION: closed} = EAnalyticsEvent
  const facts = {folviaDocument: 'https://shop.invalid/'}
  expect(reportEvent.mock.calls).toEqual([
    [opened, facts],
    [closed, facts],
  ])
})

test('leaflet pages can call the app’s functions by their current and old names', () => {
  const inApp = vi.spyOn(browserOpener, 'openBrowser').mockResolvedValue({type: 'opened'})
  const bySystem = vi.spyOn(browserOpener, 'openNativeBrowser').mockResolvedValue(undefined)
  const posted: string[] = []
  const window = {ReactNativeWebView: {postMessage: (text: string) => posted.push(text)}} as Record<string, unknown>
  new Function('window', folviaInjectedScript)(window)
  const page = window.FolviaWebInterface as Record<string, (url?: string) => void>
  for (const name of ['openOverlayBrowser', 'openInternalWebBrowser', 'openSystemBrowser', 'openExternalWebBrowser']) {
    page[name]!('https://shop.invalid/')
  }
  page.closeDocumentViewer!()
  const answers = posted
    .map(readFolviaMessage)
    .map(message => handleFolviaBrowserOrShareMessage(message!.messageName, message!.data))
  expect(answers).toEqual([true, true, true, true, false])
  expect([inApp.mock.calls.length, bySystem.mock.calls.length]).toEqual([2, 2])
  expect(['{', 'null', '[]', '{"messageName": 1}'].map(readFolviaMessage)).toEqual(Array(4).fill(undefined))
})

test('reports leaflets to analytics without the user’s token', async () => {
  trackFolviaLastPageViewed('https://a.invalid/?r=north&atok=secret', {
    downloadToken: 'A',
    contentPackageId: '1',
    publicationId: '2',
  })
  expect(await reportEvent.mock.lastCall?.[0]).toMatchObject({
    event: EAnalyticsEvent.VIEW_FOLVIA_IN_PUBLICATION,
    parameters: {url: 'https://a.invalid/?r=north'},
  })
})
