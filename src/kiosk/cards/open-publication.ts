import {EDownloadType} from '#/backend/downloads/download-enums'
import {EContentPackageStatus} from '#/catalogue/publication-enums'
import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {showPublication} from '#/catalogue/publication-lists/publication-list-actions'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {createOpenRequest} from '#/core/navigation/open-request'
import {Store} from '#/core/store/store'
import {addToPubQueue, cancelPubOrchestratorFromQueue} from '#/downloads/actions'
import {EDownloadStatus} from '#/downloads/download-status'
import type {WithDownloads} from '#/downloads/download.types'
import {prepareOpening} from '#/downloads/show/navigate-to-publication'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {selectIsOutdated, selectRunningIdentifier} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import {announceForAccessibility} from '#/platform/announce-for-accessibility'

import {describeEdition} from './card-dates'
import {selectDownloadStatus} from './download-status'

/** Opens the edition. If it isn't on the device, it is downloaded first. */
const openOrDownload = (id: PublicationIdentifier) => Store.dispatch(showPublication(id))

/**
 * Downloads the new version of an edition and opens it. `openRequest` prevents the opening if the user has opened something else
 * meanwhile.
 */
const downloadAgain = (id: PublicationIdentifier) =>
  Store.dispatch(
    addToPubQueue({
      id,
      downloadType: EDownloadType.MANUAL_DOWNLOAD,
      openRequest: createOpenRequest(),
      openAfterDownloading: true,
    }),
  )

/** Announces the start of a download to screen readers. Nothing is announced offline, because an alert is displayed instead. */
function announceDownload(publication: PublicationRecord) {
  if (isInternetAccessible()) announceForAccessibility(t('captions.downloading', {name: describeEdition(publication)}))
}

function showUpdateAlert(id: PublicationIdentifier, publication: PublicationRecord) {
  const reportChoice = (event: EAnalyticsEvent) =>
    reportEvent(event, {
      ...id,
      isPreview: publication.publishStatus === EContentPackageStatus.PREVIEW,
      downloadType: EDownloadType.MANUAL_DOWNLOAD,
      isUpdate: true,
      publicationMetadata: publication,
    })
  const openCurrentVersion = () => {
    reportChoice(EAnalyticsEvent.CLICKED_DISMISS_UPDATE_EDITION)
    return openOrDownload(id)
  }
  const downloadUpdate = () => {
    reportChoice(EAnalyticsEvent.CLICKED_UPDATE_EDITION)
    announceDownload(publication)
    return downloadAgain(id)
  }
  showAlert({
    title: t('kiosk.editionUpdateAvailable.title'),
    message: t('kiosk.editionUpdateAvailable.content'),
    buttons: [
      {text: t('kiosk.editionUpdateAvailable.openCurrent'), onPress: openCurrentVersion},
      {text: t('kiosk.editionUpdateAvailable.update'), style: 'default', onPress: downloadUpdate},
    ],
  })
}

const interactionTypes = {
  [EDownloadStatus.downloaded]: 'open',
  [EDownloadStatus.downloading]: 'download',
  [EDownloadStatus.notDownloaded]: 'download',
}

/** Handles a press on a card. Depending on its state, the edition is downloaded, opened, or updated if the user agrees. */
export function openPublication(publication: PublicationRecord) {
  const id = toPublicationIdentifier(publication)
  const state = Store.getState<WithDownloads & WithPublicationLists>()
  if (!state) return
  const status = selectDownloadStatus(id)(state)
  const isOutdated = selectIsOutdated(id)(state)

  reportEvent(EAnalyticsEvent.CLICKED_DOWNLOAD_AND_OPEN_EDITION, {
    publicationMetadata: publication,
    interactionType: isOutdated ? 'update' : interactionTypes[status],
  })
  if (isOutdated) return showUpdateAlert(id, publication)
  if (status !== EDownloadStatus.downloaded) announceDownload(publication)
  void openOrDownload(id)
}

/** Called when a press starts. If the edition is on the device, its data are loaded in advance, so that it opens faster. */
function preloadEdition(publication: PublicationRecord) {
  const id = toPublicationIdentifier(publication)
  if (selectNow(selectIsEditionComplete(id))) void prepareOpening(id.publicationId)
}

/** Returns the handlers for presses on the card of an edition. */
export const getOpenHandlers = (publication: PublicationRecord) => ({
  onPressIn: () => preloadEdition(publication),
  onPress: () => openPublication(publication),
})

export function cancelDownload(id: PublicationIdentifier) {
  const downloadingId = selectNow(selectRunningIdentifier(id))
  void Store.dispatch(cancelPubOrchestratorFromQueue(downloadingId))
}
