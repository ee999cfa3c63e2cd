import {beforeEach, expect, test} from 'vitest'

import {config} from '#/core/config/config'

import {mayLoadInModule} from './may-load-in-module'

const {linking} = config as {linking: typeof config.linking}
beforeEach(() => void Object.assign(linking, {webviewUrlConfig: {includeRegex: '^https://www\\.title\\.example/'}}))

const homeUrl = 'https://www.title.example/'

test.each([
  ['a page of the newspaper', true, 'https://www.title.example/news', {}],
  ['a page of another site', false, 'https://www.other.example/news', {}],
  ['the page that is already open', true, 'https://www.other.example/', {currentUrl: 'https://www.other.example/'}],
  ['an iframe of another site in a page of the newspaper', true, 'https://video.other.example/', {mainDocumentURL: homeUrl}],
])('%s loads in the app’s web view: %s', (_case, expected, url, {mainDocumentURL, currentUrl}: Partial<Record<string, string>>) =>
  expect(mayLoadInModule({url, mainDocumentURL}, currentUrl)).toBe(expected),
)
