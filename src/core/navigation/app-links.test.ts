import {expect, test} from 'vitest'

import {linkForLogs} from './app-links'
import {getUrlDetails} from './link-parts'

test.each([
  ['orbzkmzkq://nav/puzzles', 'nav', '/puzzles', {}],
  ['orbzkmzkq://openArticle?externalId=/a/b', 'openArticle', '/', {externalId: '/a/b'}],
  ['orbzkmzkq://nav/latest/pane?name=a+b%20c#d', 'nav', '/latest/pane', {name: 'a b c#d'}],
  ['orbzkmzkq://nav/latest#part', 'nav', '/latest', {}],
  ['orbzkmzkq://?x=1', '', '/', {x: '1'}],
  ['orbzkmzkq://', undefined, undefined, {}],
  ['nav/puzzles', undefined, undefined, {}],
])('parses the link %s', (url, domain, path, query) => {
  const {params, ...parts} = getUrlDetails(url)
  expect({...parts, query: Object.fromEntries(params)}).toEqual({domain, path, query})
})

test.each([
  ['orbzkmzkq://login?reference=S1&name=Ann', 'orbzkmzkq://login?…'],
  ['orbzkmzkq://logout#token', 'orbzkmzkq://logout?…'],
  ['orbzkmzkq://nav/latest?moduleName=Latest', 'orbzkmzkq://nav/latest?moduleName=Latest'],
])('logs the link %s as %s', (url, shown) => expect(linkForLogs(url)).toBe(shown))
