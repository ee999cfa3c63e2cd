/*
 * Checks how `findArticlePosition` selects an article in digital and printed editions, and what it
 * falls back to if the ids are unknown or there are no pages.
 */
import {expect, test} from 'vitest'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'

import {findArticlePosition} from './article-position'

const page = (publicationPageId: number) => ({publicationPageId}) as WebViewPublicationPage
/**
 * Groups of different sizes, so that an index in the section can't be confused with one among all
 * pages: page 6 has index 1 in its group but 4 + 1 = 5 overall.
 */
const groups = [[1, 2, 3, 4], [5, 6, 7, 8, 9], [10]].map(ids => ids.map(page))
const publicationIdentifier = {publicationId: '1', contentPackageId: '1', downloadToken: ''}

// The last column holds page index, index in section, number of articles in the section, and
// whether the selected article was found. In the printed case, page id 1 selects the first group
// and content id 3 its third article, hence 2, 2, 4.
test.each([
  ['the second page of the second group', 6, 6, false, [5, 1, 5, true]],
  ['the third article of a printed page by its content id', 1, 3, true, [2, 2, 4, true]],
  ['the first page if the page id is unknown', 99, undefined, false, [0, 0, 4, false]],
  ['the first article of the group if the content id is unknown', 5, 99, true, [4, 0, 5, false]],
])('finds the selected article: %s', (_, publicationPageId, contentId, isReplica, place) => {
  const found = findArticlePosition({publicationIdentifier, pages: groups, publicationPageId, contentId}, isReplica)
  expect([found?.pageIndex, found?.indexInSection, found?.sectionArticles.length, found?.isSelectedArticleFound]).toEqual(place)
})

test('returns no article if the edition has no pages', () =>
  expect(findArticlePosition({publicationIdentifier, pages: [[]], publicationPageId: 1}, false)).toBeUndefined())
