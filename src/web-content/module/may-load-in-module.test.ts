import {beforeEach, expect, test} from 'vitest'

import {config} from '#/core/config/config'

import {mayLoadInModule} from './may-load-in-module'

const {linking} = config as {linking: typeof config.linking}
beforeEach(() => void Object.assign(linking, {webviewUrlConfig: {includeRegex: '^https://www\\.title\\.example/'}}))

const homeUrl = 'https://www.title.example/'

test.each([
  ['a page of the title', 'https://www.title.example/news', {homeUrl}, true],
  ['a page elsewhere', 'https://www.other.example/news', {homeUrl}, false],
  ['the page that is open already', 'https://www.other.example/', {homeUrl, currentUrl: 'https://www.other.example/'}, true],
  ['a frame of a page of the title', 'https://video.other.example/', {homeUrl, mainDocumentURL: homeUrl}, true],
])('%s within a module', (_case, url, {mainDocumentURL, ...place}: Record<string, string>, expected) =>
  expect(mayLoadInModule({url, mainDocumentURL}, place)).toBe(expected),
)
