import {REDIRECTIONS} from '#/backend/redirections'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {openSettingsScreen, type SettingsNavigation} from '#/settings/frame/open-pane'

export function openFaq(navigation: SettingsNavigation) {
  reportEvent(EAnalyticsEvent.CLICKED_FAQ_HELP)
  if (!isInternetAccessible()) {
    return alert(t('settings.noInternet.title'), t('settings.help.content.FAQ.noInternet'), /* cancelable */ true)
  }
  openSettingsScreen(navigation, REDIRECTIONS.FAQS, {type: REDIRECTIONS.FAQS, activeName: EAppRouteName.HELP_SETTINGS})
}
