import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {archiveAllPublications} from '#/downloads/actions'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

/** Asks the user whether to delete all editions from the device. `editions` and `usedStorageText` are reported to analytics. */
export function confirmRemoval(editions: PublicationIdentifier[], usedStorageText: string, onConfirmed: () => void) {
  const removeEditions = () => {
    for (const {contentPackageId: bundleId} of editions) {
      reportEvent(EAnalyticsEvent.CLICKED_CONFIRM_DELETE_ALL, {
        storage: usedStorageText,
        itemsToDelete: editions.length,
        bundleId,
      })
    }
    onConfirmed()
    // "Archiving" an edition deletes its files.
    void Store.dispatch(archiveAllPublications())
  }
  reportEvent(EAnalyticsEvent.CLICKED_DELETE_ALL_EDITIONS_SETTINGS)
  showAlert({
    title: t('settings.editions.content.deletePopup.title'),
    message: t('settings.editions.content.deletePopup.content'),
    buttons: [
      {text: t('archive.deleteButton.cancel'), style: 'cancel'},
      {text: t('archive.deleteButton.confirm'), style: 'destructive', onPress: removeEditions},
    ],
  })
}
