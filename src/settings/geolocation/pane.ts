import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const geolocationPane: SettingsPane = {
  route: EAppRouteName.GEOLOCATION_SETTINGS,
  title: () => t('settings.geolocation.title'),
  load: () => import('./GeolocationSettings'),
  rows: () =>
    config.useGeolocation
      ? [{place: [1, 9], label: t('settings.geolocation.title'), event: EAnalyticsEvent.CLICKED_GEOLOCATION_SETTINGS}]
      : [],
}
