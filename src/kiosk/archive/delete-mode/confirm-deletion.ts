import {getPublicationIdentifierKey, type PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {archivePublications} from '#/downloads/actions'
import {t} from '#/i18n/translate'
import {setDeleteMode} from '#/kiosk/archive/archive-store'
import {showAlert} from '#/platform/alert'

function reportDeletion(selectedIds: PublicationIdentifier[], tabPublications: PublicationRecord[]) {
  const publicationsByKey = new Map(tabPublications.map(publication => [getPublicationIdentifierKey(publication), publication]))
  for (const id of selectedIds) {
    const publication = publicationsByKey.get(getPublicationIdentifierKey(id))
    if (!publication) continue
    const {publicationId, contentPackageId, downloadToken, contentPackagePublishTime} = publication
    reportEvent(EAnalyticsEvent.CLICKED_CONFIRM_DELETE_EDITION, {
      itemsToDelete: selectedIds.length,
      bundleId: contentPackageId,
      publicationId,
      contentPackageId,
      downloadToken,
      contentPackagePublishTime,
      publicationMetadata: publication,
    })
  }
}

/** Asks the user to confirm the deletion of the selected editions, and displays how much storage this frees. */
export function confirmDeletion(selectedIds: PublicationIdentifier[], tabPublications: PublicationRecord[], sizeText: string) {
  reportEvent(EAnalyticsEvent.CLICKED_DELETE_EDITION_ARCHIVE)
  const deleteSelected = () => {
    // Despite its name, this action deletes the editions from the device.
    void Store.dispatch(archivePublications(selectedIds))
    setDeleteMode(false)
    reportDeletion(selectedIds, tabPublications)
  }
  showAlert({
    title: t('archive.deleteButton.counting', {count: selectedIds.length}),
    message: t('archive.deleteButton.message', {current: sizeText}),
    buttons: [
      {text: t('archive.deleteButton.cancel'), style: 'cancel'},
      {text: t('archive.deleteButton.confirm'), style: 'destructive', onPress: deleteSelected},
    ],
  })
}
