import {isBefore} from 'date-fns/isBefore'
import {subDays} from 'date-fns/subDays'

import {isClockAhead} from '#/backend/connectivity/publisher-clock'
import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {selectExpiredPublicationIds, selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {selectPartialDownloadedPublications} from '#/catalogue/publication-lists/list-selectors'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {getFreeDiskStorage} from '#/core/device/device-facts'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {reportDownloadEvent} from '#/downloads/edition/download-log'
import {archivePublicationsWithIds, removePublications} from '#/downloads/lifecycle/archive'
import {purgeNextGen} from '#/downloads/lifecycle/reader-engines'
import {selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** Frees the device of editions that the reader's retention rule gives up, and of engines that none uses. */
export async function purgePublicationsFlow() {
  const start = Date.now()
  const freeSpaceBefore = await getFreeDiskStorage()
  reportEvent(EAnalyticsEvent.PURGING_STARTED)
  FileLog.log('purgePublicationsFlow')
  const totalArchivedNGs = await purgeNextGen()
  const ids = await getPublicationIdsToPurge()
  for (const id of ids) reportDownloadEvent(EAnalyticsEvent.PURGED, id, id)
  await archivePublicationsWithIds(ids)
  reportEvent(EAnalyticsEvent.PURGING_ENDED, {
    duration: Date.now() - start,
    spaceFreedInBytes: (await getFreeDiskStorage()) - freeSpaceBefore,
    totalArchivedCPs: ids.length,
    totalArchivedNGs,
  })
}

interface DatedEdition {
  id: PublicationIdentifier
  /** Of its issue; no number where that can't be told. */
  time: number
}

function choose(editions: DatedEdition[]) {
  const {isPurgeByDate, days = 0, number} = read(state => state.settings.purging)
  if (isPurgeByDate) return editions.filter(({time}) => isBefore(time, subDays(new Date(), days)))
  const oldestFirst = [...editions].sort((one, other) => one.time - other.time)
  return number < 1 ? oldestFirst : oldestFirst.slice(0, Math.max(0, oldestFirst.length - number))
}

const getListed = (): DatedEdition[] =>
  read(selectPartialDownloadedPublications).map(publication => ({
    id: toPublicationIdentifier(publication),
    time: Date.parse(publication.contentPackagePublicationDate),
  }))

/** Articles bring parts of editions that no list holds; these tell their date themselves. */
async function getUnlisted(): Promise<DatedEdition[]> {
  const ids = read(selectDownloadPublicationIdentifiers).filter(id => !read(selectPublication(id)))
  const manifests = await Promise.all(ids.map(({publicationId}) => getPublicationManifest(publicationId)))
  return ids.flatMap((id, index) => {
    const manifest = manifests[index]
    return manifest ? [{id, time: manifest.publicationDate.getTime()}] : []
  })
}

/** Each kind by itself: an article must not take the place of an edition. */
async function getPublicationIdsToPurge() {
  FileLog.log('getPublicationIdsToPurge')
  const ids = [...choose(getListed()), ...choose(await getUnlisted())].map(({id}) => id)
  return read(state => state.settings.purging.isPurgeByDate) ? ifDateIsRight(ids) : ids
}

/** A device that is far ahead of its time would lose everything at once. */
const ifDateIsRight = async (ids: PublicationIdentifier[]) => (ids.length > 0 && (await isClockAhead()) ? [] : ids)

export async function removeExpiredPublicationsFlow() {
  FileLog.log('removeExpiredPublicationsFlow')
  await removePublications(await ifDateIsRight(read(selectExpiredPublicationIds)))
}
