/*
 * Runs whole article links through the parser and compares the targets, including links that must
 * yield none.
 */
import {expect, test} from 'vitest'

import {parseArticleDeeplink} from './article-links'

const ids = {contentPackageId: '1', publicationId: '2'}

// `toEqual` ignores undefined properties, so rows omit the unset filter. Content id 0 isn't
// positive, so `externalId` is used instead.
test.each([
  ['/1/2/3', {...ids, filters: {contentId: 3}}],
  ['/1/2/3?contentId=9', {...ids, filters: {contentId: 9}}],
  ['/1/2?publicationPageId=7', {...ids, filters: {publicationPageId: 7}}],
  ['?contentPackageId=1&publicationId=2&contentId=3', {...ids, filters: {contentId: 3}}],
  ['/1/2/0?externalId=a-story', {externalId: 'a-story'}],
  ['/1/2/1.5', undefined],
  ['/1/..%2F..%2F2/3', undefined],
  ['/1?publicationId=../2&contentId=3', undefined],
  ['?externalId=', undefined],
])('parses the article link openArticle%s', (link, target) =>
  expect(parseArticleDeeplink(`orbzkmzkq://openArticle${link}`)).toEqual(target),
)
