import {updateSelectedBrandproduct} from '#/backend/chosen-brand-product'
import type {Brandproduct} from '#/backend/user/user-info-state'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import type {WithDownloads} from '#/downloads/download.types'
import {selectDownloadInProgress} from '#/downloads/state/publication-selectors'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

const noTitle: Brandproduct = {description: 'NO_BRANDPRODUCT', value: 'NONE', category: 'NONE'}

const getText = (name: string, brandproduct = '') => t(`settings.brandproduct.${name}`, {brandproduct})

export function isDownloading() {
  const state = Store.getState<WithDownloads>()
  return !!state && selectDownloadInProgress(state)
}

export const showDownloadAlert = () =>
  showAlert({
    title: getText('downloadInProgressAlert.title'),
    message: getText('downloadInProgressAlert.message'),
    buttons: [{text: getText('downloadInProgressAlert.dismiss')}],
  })

/** Asks for confirmation, because switching to another newspaper signs the user out and deletes their editions. */
export function confirmTitleChange(newTitle: Brandproduct, previousTitle: Brandproduct | undefined, onCancel: () => void) {
  const handleConfirm = () => {
    if (isInternetAccessible()) return switchTitle(newTitle, previousTitle)
    alert(t('settings.noInternet.title'), getText('noInternet'), /* cancelable */ true)
    onCancel()
  }
  showAlert({
    title: getText('confirmationAlert.title'),
    message: getText('confirmationAlert.message', newTitle.description),
    buttons: [
      {text: getText('confirmationAlert.cancel'), style: 'cancel', onPress: onCancel},
      {text: getText('confirmationAlert.confirm'), style: 'destructive', onPress: handleConfirm},
    ],
  })
}

/** Switches to another newspaper. Events and logs call it a brandproduct. */
function switchTitle(newTitle: Brandproduct, previousTitle = noTitle) {
  reportEvent(EAnalyticsEvent.SELECT_BRANDPRODUCT, {
    screenName: EAppRouteName.BRANDPRODUCT_SETTINGS,
    newSelectedBrandproduct: newTitle,
    prevSelectedBrandproduct: previousTitle,
  })
  AppSetupLogger.info({action: 'BRANDPRODUCT_SELECTED', message: `Selected Brandproduct: ${JSON.stringify(newTitle)}`})
  void updateSelectedBrandproduct(newTitle)
}
