import {EProfileValues} from '#/backend/user/user-enums'
import {defaultUserInfoState} from '#/backend/user/user-info-state'
import {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-enums'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EPublicationTitleFormat} from '#/core/config/reading-formats'

/** For tests: the download tokens of the regional publication list and of the list of special editions. */
export const REGION = 'ORBZKMREP'
export const SPECIALS = 'SPECIALS'

interface Issue extends Partial<PublicationRecord> {
  /** The issue's publications. Each entry contains only the differences from a normal main edition. */
  publications?: Record<string, Partial<PublicationRecord>>
}

/** For tests: an issue that was published `day` days after 1 January. */
export function makeIssue(id: string, day: number, {publications = {[`${id}0`]: {}}, ...more}: Issue = {}): ContentPackageRecord {
  const date = new Date(Date.UTC(2026, 0, 1 + day)).toISOString()
  const facts = {
    contentPackageExpirationDate: '2999-01-01T00:00:00Z',
    contentPackagePublishTime: date,
    contentPackagePublicationDate: date,
    version: 1,
    publishStatus: EContentPackageStatus.OK,
    publicationTitlePosition: 1,
    downloadToken: REGION,
    contentPackageId: id,
    ...more,
  }
  const toRecord = (publicationId: string, own: Partial<PublicationRecord>): PublicationRecord => ({
    publicationName: 'The Quillet',
    publicationType: EPublicationType.MAIN,
    publicationTitleFormat: EPublicationTitleFormat.REPLICA,
    thumbnailPublicationPageId: `page${publicationId}`,
    promoted: false,
    priority: 1,
    shelfDate: null,
    canBeShownOnKiosque: true,
    ...facts,
    publicationId,
    ...own,
  })
  return {
    ...facts,
    publications: Object.fromEntries(Object.entries(publications).map(([key, own]) => [key, toRecord(key, own)])),
  }
}

const byId = (issues: ContentPackageRecord[]) => Object.fromEntries(issues.map(issue => [issue.contentPackageId, issue]))

/** For tests: a state with these lists. */
export const makeState = (region: ContentPackageRecord[], specials: ContentPackageRecord[] = []): CatalogueState => ({
  userInfo: {
    ...defaultUserInfoState,
    [EProfileValues.HORS_SERIES]: {isLoading: false, value: {value: SPECIALS, description: ''}},
  },
  contentPackagePublications: {isLoading: false, dict: {[REGION]: byId(region), [SPECIALS]: byId(specials)}},
})
