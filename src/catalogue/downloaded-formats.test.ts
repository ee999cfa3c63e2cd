import {expect, test} from 'vitest'

import {getPublicationsDownloadedInMultipleFormats} from '#/catalogue/downloaded-formats'
import {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-enums'
import {makeIssue, REGION} from '#/catalogue/publication-lists/list-fixture'
import {getContentPackagePublicationsFromOldState} from '#/catalogue/publication-lists/old-state'

test('returns only main editions that are downloaded in several formats', () => {
  const {SUPPLEMENT: publicationType} = EPublicationType
  const issues = [
    makeIssue('1', 1, {publications: {10: {}, 11: {}, 12: {publicationType}, 13: {}}}),
    makeIssue('2', 2, {publications: {20: {}, 21: {publicationType}}}),
  ]
  const publications = issues.flatMap(issue => Object.values(issue.publications))
  const downloaded = publications.filter(({publicationId}) => publicationId !== '13')
  expect([...getPublicationsDownloadedInMultipleFormats(downloaded, publications)]).toEqual([`${REGION}_1_10`, `${REGION}_1_11`])
})

test('migrates the single publication list of an old state to the list of the user’s region', () => {
  const old = {
    contentPackageExpirationDate: '2026-02-01',
    contentPackagePublishTime: '2026-01-02',
    publicationDate: '2026-01-01',
    version: 2,
    status: EContentPackageStatus.OK,
    thumbnailId: 7,
  }
  const {dict} = getContentPackagePublicationsFromOldState({
    contentPackages: {list: {5: old, 6: old}},
    contentPackagePublications: {5: {contentPackagePublication: [{publicationID: 50, publicationName: 'Paper'}]}},
  })
  expect(dict[REGION]?.[5]).toMatchObject({
    contentPackagePublicationDate: '2026-01-01',
    publications: {5: {publicationId: '50', publicationName: 'Paper', thumbnailPublicationPageId: 7}},
  })
  expect(dict[REGION]?.[6]?.publications[6]).toMatchObject({publicationId: '6', publicationName: 'publicationName not found'})
  expect(getContentPackagePublicationsFromOldState({}).dict).toEqual({[REGION]: {}})
})
