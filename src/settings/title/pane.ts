import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const titlePane: SettingsPane = {
  route: EAppRouteName.BRANDPRODUCT_SETTINGS,
  title: () => t('settings.brandproduct.title'),
  load: () => import('./BrandproductSettings'),
  rows: () =>
    config.brandproduct.multiTitleApp
      ? [
          {
            place: [1, 3],
            label: t('settings.brandproduct.title'),
            offlineMessage: t('settings.brandproduct.noInternet'),
            event: EAnalyticsEvent.CLICKED_BRANDPRODUCT_SETTINGS,
          },
        ]
      : [],
}
