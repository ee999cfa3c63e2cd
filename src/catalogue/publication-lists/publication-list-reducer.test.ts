/*
 * Checks the reducer through real actions: merging a fetched list, skipping an equal one, deleting
 * publications and keeping an error. The cases start from the shared state `before`, which has
 * both issues under `REGION`, and compare object identity where an unchanged part must not be
 * replaced.
 */
import {expect, test} from 'vitest'

import {TError} from '#/backend/errors/coded-error'
import {makeIssue, makeState, REGION, SPECIALS} from '#/catalogue/publication-lists/list-fixture'
import {OrbelError} from '#/catalogue/publication-lists/orbel-error'
import * as actions from '#/catalogue/publication-lists/publication-list-actions'
import {contentPackagePublicationsReducer as reduce} from '#/catalogue/publication-lists/publication-list-reducer'
import type {ContentPackageRecord} from '#/catalogue/publication-lists/publication-record'

const first = makeIssue('1', 1, {publications: {10: {}, 11: {}}})
const second = makeIssue('2', 2)
const before = makeState([first, second]).contentPackagePublications

const fetched = (token: string, issue: ContentPackageRecord, selected: string[], downloaded = first.publications[10]!) =>
  actions.fetchPublicationsSuccess({
    contentPackagePublications: {[issue.contentPackageId]: issue},
    downloadToken: token,
    currentSelectedDownloadTokens: new Set(selected),
    downloadedPublications: [downloaded],
  })

test('keeps only the downloaded editions of a publication list that the user no longer uses', () => {
  const {dict} = reduce(before, fetched('NORTH', second, ['NORTH']))
  expect(dict).toEqual({[REGION]: {1: {...first, publications: {10: first.publications[10]}}}, NORTH: {2: second}})
  // This list arrives for a token that isn't selected and has no matching download, so nothing of
  // it is stored. `REGION` is selected and keeps both issues.
  const {dict: late} = reduce(before, fetched(SPECIALS, second, [REGION]))
  expect(late).toEqual({[REGION]: before.dict[REGION]})
})

test('changes only the loading flag if the fetched list is the same', () => {
  const loading = reduce(before, actions.fetchPublicationsStart(REGION))
  // No token is selected here, so an actual merge would cut the list down to publication 10. The
  // clone below has equal content but another identity, which shows that the comparison is by
  // value.
  const again = {...fetched(REGION, first, [])}
  again.payload = {...again.payload, contentPackagePublications: structuredClone(before.dict[REGION]!)}
  const after = reduce(loading, again)
  expect([loading.isLoading, after.isLoading]).toEqual([true, false])
  expect(after.dict).toBe(before.dict)
})

test('deletes publications but keeps their issue', () => {
  const [a, b] = Object.values(first.publications)
  const vanished = {...a!, contentPackageId: '99'}
  expect(reduce(before, actions.deletePublicationFromDict(vanished))).toBe(before)
  // The unknown identifier stands between two real ones to show that it is skipped without ending
  // the loop.
  const after = reduce(before, actions.deletePublicationsFromDict([a!, vanished, b!]))
  expect(after.dict[REGION]).toEqual({1: {...first, publications: {}}, 2: second})
})

test('keeps the error of a failed list request until the next request', () => {
  const failure = new TError('D05001')
  const failed = reduce(before, actions.fetchPublicationsFail(failure))
  expect(failed).toMatchObject({isLoading: false, error: {code: 0, message: 'D05001', originalError: failure}})
  const known = new OrbelError(failure, 'test')
  expect(reduce(before, actions.fetchPublicationsFail(known)).error).toBe(known)
  // Wrapping a wrapper again keeps the innermost cause.
  expect(new OrbelError(known).originalError).toBe(failure)
  expect(() => new OrbelError('text')).toThrow('Unable to construct a OrbelError')
  // The key itself has to be gone: an `error` set to undefined would still fail here.
  expect(reduce(failed, actions.fetchPublicationsStart(REGION))).not.toHaveProperty('error')
})
