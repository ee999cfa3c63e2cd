/*
 * Compares a freshly fetched list with the stored list of the same token and brings the editions
 * on the device in line with it. One saga finds issues with a changed version, one starts the
 * archiving and removal of editions, and one adds kept editions that left the list. They read the
 * old list from the store, so they have to run before the fetched one replaces it.
 */
import {fork, select} from 'redux-saga/effects'

import {editionsOnDevice} from '#/catalogue/editions-on-device'
import {
  selectContentPackagePublicationsForDownloadToken,
  selectPublicationIterator,
} from '#/catalogue/publication-lists/list-lookups'
import type {ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {FileLog} from '#/core/file-log/file-log'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {surviving} from '#/core/store/watchers'

const isKept = (publication: PublicationRecord) => (state: object) => editionsOnDevice().selectIsKept(publication)(state)

/** The publications of issues that a fetched list has in another version than the stored one. */
export function* findRenewedPublications(list: ContentPackages, downloadToken: string) {
  const stored: ContentPackages = (yield select(selectContentPackagePublicationsForDownloadToken(downloadToken))) ?? {}
  // Issues that aren't stored yet don't count as renewed. With version 3 stored and 4 fetched, all
  // fetched publications of that issue are returned.
  const renewedIssues = Object.values(list).filter(({contentPackageId, version}) => {
    const known = stored[contentPackageId]
    return known && known.version !== version
  })
  return renewedIssues.flatMap(({publications}) => Object.values(publications))
}

/** Issues of a new version lose their half-finished downloads, vanished ones go altogether. */
export function* cleanupOldCpPubListAfterFetchingCpPubList(
  list: ContentPackages,
  downloadToken: string,
  renewed: PublicationRecord[],
) {
  const stored: ContentPackages = (yield select(selectContentPackagePublicationsForDownloadToken(downloadToken))) ?? {}
  const state: object = yield select()
  const {archivePublicationsWithIds, removePublications, selectIsPubOpen} = editionsOnDevice()
  const isMissing = (publication: PublicationRecord) => !isKept(publication)(state)

  const outdated = renewed.filter(isMissing)
  // A fork doesn't wait for its task, so the log entries below can be written before the work is
  // finished.
  if (outdated.length) yield fork(surviving(archivePublicationsWithIds), outdated)
  FileLog.log('cleanup version-loop done', {downloadToken})

  const vanished = [...selectPublicationIterator(stored)].filter(
    publication => !list[publication.contentPackageId]?.publications[publication.publicationId] && isMissing(publication),
  )
  // The screen of an open edition has to be left before the removal of that edition starts.
  if (vanished.some(selectIsPubOpen)) resetStackAndNavigate(EAppRouteName.KIOSK)
  yield fork(surviving(removePublications), vanished)
  FileLog.log('cleanup done', {downloadToken})
  return list
}

/** What lies on the device stays readable when it left the list, but not on offer. */
export function* mergeDownloadedPubsMetadataToNewlyFetchedPubList(list: ContentPackages, downloadToken: string) {
  const stored: ContentPackages | undefined = yield select(selectContentPackagePublicationsForDownloadToken(downloadToken))
  const state: object = yield select()
  for (const contentPackage of Object.values(stored ?? {})) {
    for (const publication of Object.values(contentPackage.publications)) {
      const isListed = list[contentPackage.contentPackageId]?.publications[publication.publicationId]
      // Asking looks at every open screen: not for thousands of editions.
      if (isListed || !isKept(publication)(state)) continue
      // An issue that left the list is added back with its stored fields but no publications, so
      // that only kept ones get in. If it is still listed, its fetched fields stay. This changes
      // the passed `list` itself, which therefore must not be frozen.
      const issue = (list[contentPackage.contentPackageId] ??= {...contentPackage, publications: {}})
      issue.publications[publication.publicationId] = {...publication, canBeShownOnKiosque: false}
    }
  }
  return list
}
