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

const text = (name: string, brandproduct = '') => t(`settings.brandproduct.${name}`, {brandproduct})

export function isDownloading() {
  const state = Store.getState<WithDownloads>()
  return !!state && selectDownloadInProgress(state)
}

export const explainDownload = () =>
  showAlert({
    title: text('downloadInProgressAlert.title'),
    message: text('downloadInProgressAlert.message'),
    buttons: [{text: text('downloadInProgressAlert.dismiss')}],
  })

/** Asks for confirmation, because switching to another newspaper signs the user out and deletes their editions. */
export function confirmTitle(next: Brandproduct, previous: Brandproduct | undefined, takeBack: () => void) {
  const confirm = () => {
    if (isInternetAccessible()) return switchTitle(next, previous)
    alert(t('settings.noInternet.title'), text('noInternet'), true)
    takeBack()
  }
  showAlert({
    title: text('confirmationAlert.title'),
    message: text('confirmationAlert.message', next.description),
    buttons: [
      {text: text('confirmationAlert.cancel'), style: 'cancel', onPress: takeBack},
      {text: text('confirmationAlert.confirm'), style: 'destructive', onPress: confirm},
    ],
  })
}

function switchTitle(next: Brandproduct, previous = noTitle) {
  reportEvent(EAnalyticsEvent.SELECT_BRANDPRODUCT, {
    screenName: EAppRouteName.BRANDPRODUCT_SETTINGS,
    newSelectedBrandproduct: next,
    prevSelectedBrandproduct: previous,
  })
  AppSetupLogger.info({action: 'BRANDPRODUCT_SELECTED', message: `Selected Brandproduct: ${JSON.stringify(next)}`})
  void updateSelectedBrandproduct(next)
}
