import type {NavigationConfig, Shortcut, WebviewUrlConfig} from '#/core/config/groups/navigation'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {EBrowserType} from '#/core/navigation/browser-types'
import {EAppRouteName} from '#/core/navigation/routes'

import {screenLink, site, webDomain} from './addresses'

const literally = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

const name = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?'
const sites = `(?:https?://${name}\\.(?:(?:vercel|staging)\\.)?${literally(webDomain)}|${literally(site)})`

/** Pages of the newspaper's sites open in the app, except those of its shop and customer service. */
export const webviewUrlConfig: WebviewUrlConfig = {
  includeRegex: `^${sites}(?:[/?#].*)?$`,
  excludeRegex: `^(?:https?://[^/?#]+|${literally(site)})/(?:markets|guides|customer|rewards|contact-us)(?:[/?#].*)?$`,
  regexOptions: 'i',
  othersShouldOpenIn: EBrowserType.INAPP,
}

const moduleParams = (moduleKey: EExternalWebContentModule, moduleName: string) => ({moduleKey, moduleName})

export const deeplinkScreenMapping: NavigationConfig['linking']['deeplinkScreenMapping'] = {
  newspaper: {screen: EAppRouteName.KIOSK},
  latest: {
    screen: EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST,
    params: moduleParams(EExternalWebContentModule.LATEST, 'Latest'),
  },
  search: {
    screen: EAppRouteName.EXTERNAL_WEB_CONTENT_SEARCH,
    params: moduleParams(EExternalWebContentModule.SEARCH, 'Search'),
  },
  home: {
    screen: EAppRouteName.EXTERNAL_WEB_CONTENT_LIVE_NEWS,
    params: moduleParams(EExternalWebContentModule.LIVE_NEWS, 'Home'),
  },
  newsletters: {screen: EAppRouteName.CARDLISTS1, params: {moduleName: 'Newsletters'}},
  puzzles: {
    screen: EAppRouteName.EXTERNAL_WEB_CONTENT_PUZZLES,
    params: moduleParams(EExternalWebContentModule.PUZZLES, 'Puzzles'),
  },
  podcast: {
    screen: EAppRouteName.EXTERNAL_WEB_CONTENT_PODCAST,
    params: moduleParams(EExternalWebContentModule.PODCAST, 'Podcast'),
  },
}

const home = `${screenLink}${EAppRouteName.EXTERNAL_WEB_CONTENT_LIVE_NEWS}`
const homeWith = `${home}?moduleKey=${EExternalWebContentModule.LIVE_NEWS}&moduleName=Home&deepLinkPayload=`

export const urlScreenMapping: NavigationConfig['linking']['urlScreenMapping'] = [
  {regex: /[?&]orbel_page_url=[^&\s#]*(?:\/|%2f)puzzles/i, matchingDeeplink: `${screenLink}puzzles`},
  {regex: /[?&]orbel_page_url=(?<url>[^&\s#]*)/, matchingDeeplink: `${homeWith}$<url>`},
  {regex: /^(?<fullUrl>.*)$/, matchingDeeplink: `${homeWith}$<fullUrl>`},
]

const shortcut = (title: string, key: string, page = `/${key}/`): Shortcut => ({
  title,
  key,
  href: `${home}?deepLinkPayload=${encodeURIComponent(site + page)}`,
})

export const shortcuts: Shortcut[] = [
  shortcut('Your saved articles', 'saved-articles'),
  shortcut('Search', 'search'),
  {title: 'Letters', key: 'letters', href: `${site}/letters/`},
  shortcut('News', 'news'),
  shortcut('Sport', 'sport'),
  shortcut('Money', 'money'),
  shortcut('Business', 'business'),
  shortcut('Travel', 'travel'),
  shortcut('Health and Fitness', 'health-fitness'),
  shortcut('Opinion', 'opinion'),
  shortcut('World', 'world', '/world-news/'),
  shortcut('People', 'people'),
  shortcut('Lifestyle', 'lifestyle'),
  shortcut('Culture', 'culture'),
  shortcut('TV guide', 'tv-guide', '/tv/tv-guide/'),
]
