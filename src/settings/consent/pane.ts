import {CMPManager} from '#/advertising/consent/cmp-manager'
import {REDIRECTIONS} from '#/backend/redirections'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

const openConsent = () =>
  CMPManager.getInstance().openConsent(() => alert(t('settings.cmp.error.title'), t('settings.cmp.error.content')))

/** The menu entry for privacy settings. It opens the consent dialog instead of a settings page. */
export const consentEntry: SettingsPane = {
  route: REDIRECTIONS.CMP,
  rows: () => {
    const hasConsentPlatform = !CMPManager.getInstance().isNoOpCmpEngine()
    if (!hasConsentPlatform) return []
    return [
      {
        place: [3, 2],
        label: t('settings.cmp.title'),
        params: {type: REDIRECTIONS.CMP},
        offlineMessage: t('settings.cmp.noInternet'),
        event: EAnalyticsEvent.CLICKED_CMP_SETTINGS,
        onPress: openConsent,
      },
    ]
  },
}
