import {getPublicationIdentifierKey, type PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {archivePublications} from '#/downloads/actions'
import {t} from '#/i18n/translate'
import {setDeleteMode} from '#/kiosk/archive/archive-store'
import {showAlert} from '#/platform/alert'

function reportRemoval(selected: PublicationIdentifier[], shown: PublicationRecord[]) {
  const records = new Map(shown.map(publication => [getPublicationIdentifierKey(publication), publication]))
  for (const id of selected) {
    const record = records.get(getPublicationIdentifierKey(id))
    if (!record) continue
    const {publicationId, contentPackageId, downloadToken, contentPackagePublishTime} = record
    reportEvent(EAnalyticsEvent.CLICKED_CONFIRM_DELETE_EDITION, {
      itemsToDelete: selected.length,
      bundleId: contentPackageId,
      publicationId,
      contentPackageId,
      downloadToken,
      contentPackagePublishTime,
      publicationMetadata: record,
    })
  }
}

/** Asks the user to confirm the deletion of the selected editions, and displays how much storage this frees. */
export function askForRemoval(selected: PublicationIdentifier[], shown: PublicationRecord[], sizeText: string) {
  reportEvent(EAnalyticsEvent.CLICKED_DELETE_EDITION_ARCHIVE)
  const remove = () => {
    void Store.dispatch(archivePublications(selected))
    setDeleteMode(false)
    reportRemoval(selected, shown)
  }
  showAlert({
    title: t('archive.deleteButton.counting', {count: selected.length}),
    message: t('archive.deleteButton.message', {current: sizeText}),
    buttons: [
      {text: t('archive.deleteButton.cancel'), style: 'cancel'},
      {text: t('archive.deleteButton.confirm'), style: 'destructive', onPress: remove},
    ],
  })
}
