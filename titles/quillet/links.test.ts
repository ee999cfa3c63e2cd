import {expect, test} from 'vitest'

import {site} from './addresses'
import {urlScreenMapping, webviewUrlConfig} from './links'

const staysInside = (url: string) => {
  const matches = (pattern = '') => new RegExp(pattern, webviewUrlConfig.regexOptions).test(url)
  return matches(webviewUrlConfig.includeRegex) && !matches(webviewUrlConfig.excludeRegex)
}

test.each([
  ['https://www.thequillet.example', true],
  ['HTTPS://www.TheQuillet.example/news/?a=b', true],
  ['http://news-1.staging.thequillet.example/x', true],
  [`${site}/latest/`, true],
  ['https://thequillet.example/', false],
  ['https://a.b.thequillet.example/', false],
  ['https://www.thequillet.example.evil.example/', false],
  ['https://evil.example/?www.thequillet.example', false],
  ['https://www.thequillet.example/markets', false],
  ['https://www.thequillet.example/markets-today', true],
  [`${site}/customer/account`, false],
])('the link %s opens in the app: %s', (url, inside) => expect(staysInside(url)).toBe(inside))

const appLink = (url: string) => {
  const rule = urlScreenMapping!.find(({regex}) => regex.test(url))!
  const groups = rule.regex.exec(url)?.groups ?? {}
  return rule.matchingDeeplink.replace(/\$<(\w+)>/, (_, name) => groups[name]!)
}

const home = 'orbzkmzkq://nav/ExternalWebContentLiveNews?moduleKey=liveNews&moduleName=Home&deepLinkPayload='

test.each([
  ['https://go.example/?orbel_page_url=https%3A%2F%2Fx%2Fpuzzles', 'orbzkmzkq://nav/puzzles'],
  ['https://go.example/?a=1&orbel_page_url=https%3A%2F%2Fx%2Fnews&b=2', `${home}https%3A%2F%2Fx%2Fnews`],
  ['https://go.example/?orbel_page_url=&b=2', home],
  ['https://go.example/puzzles', `${home}https://go.example/puzzles`],
])('the web link %s opens the screen %s', (url, link) => expect(appLink(url)).toBe(link))
