/*
 * Tests link handling from the text of a link to the resulting action: which screen opens, when
 * the browser is used instead, and which links are refused. The features and a URL rule are
 * registered once, before the tests that depend on them. The last test discards the loaded modules
 * and imports its own, because it needs a different configuration.
 */
import {expect, test, vi} from 'vitest'

import {features} from '#/app/features'
import {joinFeatures} from '#/app/join-features'
import {provide} from '#/core/extension-points'
import {validateUrl} from '#/core/navigation/link-rules'

import {filterDeeplinkUrl as followLink} from './filter-deeplink-url'
import {mapPathToScreen, resolveDeeplinkNavAction} from './nav-links'
import {getMatchingDeeplinkForHttpsUrl} from './web-links'

joinFeatures(features)
// Gives the web view a rule to apply: pages of this one site may not load in the app, so links to
// them must end up in the browser.
provide(validateUrl, url => !url.startsWith('https://elsewhere.test/')).register()

/**
 * Chains the two steps of a `nav` link. `/Login/pane?x=1` first becomes the route `Login` with
 * `{x: '1', screen: 'pane'}`, and then an action whose `x` is nested in `params` for the inner
 * screen.
 */
const resolve = (path: string, query = '') => {
  const [route, params] = mapPathToScreen(path, new URLSearchParams(query))
  return resolveDeeplinkNavAction({path: route, params})
}

// Of two parameters with the same name, the last wins, hence `Other`. `constructor` and
// `__proto__` are names that plain objects inherit, so they check that lookups by route name don't
// find inherited properties.
test.each([
  ['/newspaper', '', {kind: 'reset-tab', routeName: 'KioskStackNavigator', params: {}}],
  [
    '/latest',
    'moduleName=A&moduleName=Other',
    {kind: 'reset-tab', routeName: 'ExternalWebContentLatest', params: {moduleKey: 'latest', moduleName: 'Other'}},
  ],
  ['/Login', 'x=1', {kind: 'navigate-to-route', path: 'Login', params: {x: '1', initial: false}}],
  ['/Login/pane', 'x=1', {kind: 'navigate-to-route', path: 'Login', params: {screen: 'pane', params: {x: '1'}, initial: false}}],
  ['/Viewer', 'publicationIdentifier=1', {kind: 'refused', path: 'Viewer'}],
  ['/Webview', '', {kind: 'refused', path: 'Webview'}],
  ['/Webview', 'url=javascript:alert(1)', {kind: 'open-in-browser', url: 'javascript:alert(1)'}],
  ['/constructor', '', {kind: 'navigate-to-route', path: 'constructor', params: {initial: false}}],
  // These links are refused, because a malicious web page could open them.
  ['/OnboardingNavigator', '', {kind: 'refused', path: 'OnboardingNavigator'}],
  ['/OnboardingNavigator', 'onboardingType=default', {kind: 'refused', path: 'OnboardingNavigator'}],
  ['/OnboardingNavigator', 'onboardingType=nonsense', {kind: 'refused', path: 'OnboardingNavigator'}],
  ['/ExternalWebContent', 'moduleKey=liveNews', {kind: 'refused', path: 'ExternalWebContent'}],
  ['/SubCardlists', 'url=https://a.test/', {kind: 'refused', path: 'SubCardlists'}],
  ['/CardContentWebview', 'source=https://a.test/', {kind: 'refused', path: 'CardContentWebview'}],
  [
    '/TabNavigator/ExternalWebContentLatest',
    'moduleKey=liveNews&header=x&cardlists=x&disableReload=true&title=x&isOverlay=1&rootScreenName=x',
    {kind: 'reset-tab', routeName: 'ExternalWebContentLatest', params: {moduleKey: 'latest'}},
  ],
  ['/TabNavigator/__proto__', '', {kind: 'navigate-to-route', path: '__proto__', params: {initial: false}}],
  ['/TabNavigator/KioskStackNavigator', '', {kind: 'reset-tab', routeName: 'KioskStackNavigator', params: {}}],
])('resolves the app link nav%s?%s', (path, query, action) => expect(resolve(path, query)).toEqual(action))

// The `%25` in the pages reveals one decoding too many, which would turn it into a bare `%`.
test.each([
  ['a page of the newspaper', 'https://www.quillet.test/a?b=1%25', {kind: 'reset-tab', params: {moduleKey: 'liveNews'}}],
  ['a page of another site', 'https://elsewhere.test/a?b=1%25', {kind: 'open-in-browser'}],
])('opens %s even if its URL is encoded twice', (_case, page, action) => {
  // This encoding is undone when the query is parsed. A payload that is already encoded therefore
  // arrives still encoded once, and the resolver has to decode it again.
  const link = (payload: string) => resolve('/home', `deepLinkPayload=${encodeURIComponent(payload)}`)
  expect(link(page)).toMatchObject(action)
  expect(JSON.stringify(link(page))).toContain(page)
  expect(link(encodeURIComponent(page))).toEqual(link(page))
})

// A logout link doesn't wait for onboarding, so its dispatch can be checked synchronously. Two
// launch deliveries give one call, and the two presses raise the count to three.
test('follows the link that launched the app only once, but again each time the user presses it in the app', () => {
  const dispatch = vi.fn()
  const follow = (isAppLaunchUrl?: boolean) => void followLink({url: 'orbzkmzkq://logout', dispatch, isAppLaunchUrl})
  follow(true)
  follow(true)
  expect(dispatch).toHaveBeenCalledOnce()
  follow(false)
  follow()
  expect(dispatch).toHaveBeenCalledTimes(3)
})

test('opens web links to puzzles in the puzzles tab', () => {
  expect(getMatchingDeeplinkForHttpsUrl('https://a.test/?orbel_page_url=x%2Fpuzzles')).toBe('orbzkmzkq://nav/puzzles')
  // `$&` has a special meaning in the replacement text of `String.replace`, and a bare `&` would
  // end the query parameter. The page URL must survive both.
  const made = getMatchingDeeplinkForHttpsUrl("https://a.test/b?c=$&'")!
  expect(new URLSearchParams(made.split('?')[1]).get('deepLinkPayload')).toBe("https://a.test/b?c=$&'")
})

test('can always start on the first screen, even if a link launched the app', async () => {
  vi.resetModules()
  const {config} = await import('#/core/config/config')
  // The configuration is changed before `launch-link` is imported, so that values computed while
  // modules load, such as whether there are tabs, are based on the kiosk alone.
  config.modules = config.modules.filter(({type}) => type === 'kiosk')
  config.linking.blockNonRootAppOpen = true
  const {isBlockedAtLaunch} = await import('./launch-link')
  const links = ['nav/newspaper', 'nav/latest', 'nav/Settings', 'login?a=b', 'logout'].map(path => `orbzkmzkq://${path}`)
  expect(links.filter(isBlockedAtLaunch)).toEqual(['orbzkmzkq://nav/latest', 'orbzkmzkq://nav/Settings'])
})
