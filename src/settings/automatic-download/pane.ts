import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const automaticDownloadPane: SettingsPane = {
  route: EAppRouteName.AUTOMATIC_DL_SETTINGS,
  title: () => t('settings.automaticDownload.title'),
  load: () => import('./AutomaticDownloadSettings'),
  rows: () =>
    config.automaticDownload.isEnabled
      ? [
          {
            place: [1, 7],
            label: t('settings.automaticDownload.title'),
            event: EAnalyticsEvent.CLICKED_AUTOMATIC_DOWNLOAD_SETTINGS,
          },
        ]
      : [],
}
