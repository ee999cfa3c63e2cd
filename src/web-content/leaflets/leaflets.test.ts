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
  [{folviaConfig}, undefined, true],
  [{folviaConfig: {...folviaConfig, iosUrl: ''}}, undefined, false],
  [{folviaConfig, publicationTitlePositions: [1, 2]}, 2, true],
  [{folviaConfig, publicationTitlePositions: [1, 2]}, 3, false],
  [{folviaConfig, publicationTitlePositions: [1, 2]}, undefined, false],
  [{folviaConfig, publicationTitlePositions: []}, 1, false],
  [undefined, 1, false],
])('with the configuration %j, leaflets follow editions with the title position %s: %s', (lastPage, titlePosition, isShown) => {
  expect(isFolviaConfigured(getFolviaLastPageConfig(lastPage, titlePosition))).toBe(isShown)
})

test.each(['https://a.invalid/?r=north', 'https://a.invalid/leaflets/north'])(
  'adds the user’s token to %s, and removes it for analytics',
  url => {
    const withToken = addUserToken(url, 'a&b/c=')
    expect(withToken).toBe(`${url}&atok=a%26b%2Fc%3D`)
    expect(removeUserToken(withToken)).toBe(url)
    expect(removeUserToken(`${withToken}&page=2#top`)).toBe(`${url}&page=2#top`)
    expect(addUserToken(url)).toBe(url)
  },
)

test('opens only web URLs as leaflets, and reports only once that a leaflet was closed', () => {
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

test('leaflet pages can call all functions of the app, including those with older names', () => {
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

test('reports leaflets that follow an edition together with the data of the edition', async () => {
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
