import {expect, test} from 'vitest'

import {isFromLoadedPage} from './page-origin'

test.each([
  ['https://a.example', 'https://a.example/news?x=1', true],
  ['https://A.example/other', 'https://a.example/', true],
  ['https://ads.example', 'https://a.example/', false],
  ['https://a.example:444', 'https://a.example/', false],
  ['null', 'https://a.example/', false],
  ['', 'https://a.example/', false],
  ['null', 'file:///data/app/index.html', true],
  ['https://ads.example', 'file:///data/app/index.html', false],
])('a message from "%s" counts as sent by the page %s: %s', (sender, page, counts) =>
  expect(isFromLoadedPage(sender, page)).toBe(counts),
)
