/*
 * Checks the order of issues, the shortcut for taking only the first items, and the format of
 * publication identifiers. The issue sorting cases compare just the package ids.
 */
import {expect, test} from 'vitest'

import {getIdentifierBeforeDash, getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import {makeIssue} from '#/catalogue/publication-lists/list-fixture'
import {sortAndTruncate, sortContentPackagePublicationDicts} from '#/catalogue/publication-sorting'

const order = (...issues: ReturnType<typeof makeIssue>[]) =>
  sortContentPackagePublicationDicts(issues).map(({contentPackageId}) => contentPackageId)

test('sorts publications by issue date, publish time and id (as a string), in descending order', () => {
  const later = {contentPackagePublishTime: '2026-05-01T00:00:00Z'}
  // Issue 3 comes first by its publish time. Between 9 and 10 the string comparison decides, where
  // '9' is greater than '10'.
  expect(order(makeIssue('1', 1), makeIssue('10', 2), makeIssue('9', 2), makeIssue('3', 2, later))).toEqual(['3', '9', '10', '1'])
})

test('keeps the position of an issue with an invalid date', () => {
  // The late publish time would win if it were compared, but the unreadable issue date already
  // makes the two issues equal.
  const unreadable = {contentPackagePublicationDate: 'soon', contentPackagePublishTime: '2999-01-01'}
  expect(order(makeIssue('1', 1), makeIssue('2', 2, unreadable))).toEqual(['1', '2'])
})

test.each([undefined, 0, 1, 3, 5, 9])('sortAndTruncate() with the count %s returns the beginning of the sorted list', count => {
  // `place` tells the two items of rank 3 apart, so the order of equal items is checked too.
  const list = [3, 1, 2, 3, 0].map((rank, place) => ({rank, place}))
  const byRank = (first: {rank: number}, second: {rank: number}) => first.rank - second.rank
  // `slice(0, 0)` would be empty, whereas count 0 means the whole list.
  expect(sortAndTruncate(list, byRank, count)).toEqual([...list].sort(byRank).slice(0, count || undefined))
})

test('creates publication keys and parses download ids', () => {
  const id = {downloadToken: 'R1', contentPackageId: '12', publicationId: '34'}
  expect(getPublicationIdentifierKey(id)).toBe('R1_12_34')
  expect([getIdentifierBeforeDash('1234-contentitem-9'), getIdentifierBeforeDash('1234')]).toEqual(['1234', ''])
})
