import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const regionPane: SettingsPane = {
  route: EAppRouteName.REGION_SETTINGS,
  title: () => t('settings.region.screenTitle', {defaultValue: t('settings.region.title')}),
  load: () => import('./RegionSettings'),
  rows: () =>
    config.region.multiRegionApp
      ? [
          {
            place: [1, 4],
            label: t('settings.region.title'),
            offlineMessage: t('settings.region.noInternet'),
            event: EAnalyticsEvent.CLICKED_REGION_SETTINGS,
          },
        ]
      : [],
}
