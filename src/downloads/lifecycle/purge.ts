import {isBefore} from 'date-fns/isBefore'
import {subDays} from 'date-fns/subDays'

import {isClockCorrect} from '#/backend/connectivity/publisher-clock'
import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {selectExpiredPublicationIds} from '#/catalogue/publication-lists/list-lookups'
import {selectPartialDownloadedPublications as selectPublicationsOnDevice} from '#/catalogue/publication-lists/list-selectors'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {getFreeDiskStorage} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {removeUnlistedCovers} from '#/downloads/covers/unlisted-covers'
import {
  archivePublicationsWithIds as removeFromDevice,
  removePublications as removeFromDeviceAndCatalogue,
} from '#/downloads/lifecycle/archive'
import {removeUnlessOpen} from '#/downloads/lifecycle/edition-locks'
import {removeLeftovers} from '#/downloads/lifecycle/leftovers'
import {purgeNextGen as removeUnusedReaderEngines} from '#/downloads/lifecycle/reader-engines'
import {reportDownloadEvent} from '#/downloads/reports/download-log'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Removes unused reader engines, and the editions whose retention period has ended. */
export async function purgePublicationsFlow() {
  const start = Date.now()
  const freeSpaceBefore = await getFreeDiskStorage()
  reportEvent(EAnalyticsEvent.PURGING_STARTED)
  FileLog.log('purgePublicationsFlow')
  await removeLeftovers()
  await removeUnlistedCovers()
  const removedEngineCount = await removeUnusedReaderEngines()
  const ids = await getPublicationIdsToPurge()
  // Open editions are reported too, although they can't be removed now.
  for (const id of ids) reportDownloadEvent(EAnalyticsEvent.PURGED, id, {...id})
  await removeUnlessOpen(ids, removeFromDevice)
  reportEvent(EAnalyticsEvent.PURGING_ENDED, {
    duration: Date.now() - start,
    spaceFreedInBytes: (await getFreeDiskStorage()) - freeSpaceBefore,
    totalArchivedCPs: ids.length,
    totalArchivedNGs: removedEngineCount,
  })
}

const DAY_MILLIS = 24 * 60 * 60 * 1000

const getIssueTime = (publication: PublicationRecord) => Date.parse(publication.contentPackagePublicationDate)

/**
 * The start of the retention period: the publication date, or the date of the download request if the edition was requested more
 * than a day later. Without this exception, an old special edition would be removed right after its download.
 */
function getRetentionStart(publication: PublicationRecord) {
  const issueTime = getIssueTime(publication)
  const {askedAt: requestTime = 0} = selectNow(selectDownloadPublication(publication)) ?? {}
  return requestTime - issueTime > DAY_MILLIS ? requestTime : issueTime
}

/** Depending on the settings, returns editions that are too old, or the oldest ones if there are too many. */
function selectEditionsToRemove(publications: PublicationRecord[]) {
  const {isPurgeByDate, days = 0, number: numberToKeep} = selectNow(state => state.settings.purging)
  if (isPurgeByDate)
    return publications.filter(publication => isBefore(getRetentionStart(publication), subDays(new Date(), days)))
  const oldestFirst = [...publications].sort((publication, other) => getIssueTime(publication) - getIssueTime(other))
  if (numberToKeep < 1) return oldestFirst
  return oldestFirst.slice(0, Math.max(0, oldestFirst.length - numberToKeep))
}

/**
 * Selects the editions to remove. Editions that aren't in the publication lists are kept, for example those that were downloaded
 * for a single article.
 */
async function getPublicationIdsToPurge() {
  FileLog.log('getPublicationIdsToPurge')
  const selectIds = () => selectEditionsToRemove(selectNow(selectPublicationsOnDevice)).map(toPublicationIdentifier)
  const {isPurgeByDate} = selectNow(state => state.settings.purging)
  return isPurgeByDate ? selectIfClockIsCorrect(selectIds) : selectIds()
}

/**
 * Selects editions by date only if the device's clock is right, because otherwise all editions could be removed. The check takes
 * time, so the editions are selected again after it.
 */
const selectIfClockIsCorrect = async (selectIds: () => PublicationIdentifier[]) =>
  selectIds().length > 0 && (await isClockCorrect()) ? selectIds() : []

export async function removeExpiredPublicationsFlow() {
  FileLog.log('removeExpiredPublicationsFlow')
  await removeUnlessOpen(await selectIfClockIsCorrect(() => selectNow(selectExpiredPublicationIds)), removeFromDeviceAndCatalogue)
}
