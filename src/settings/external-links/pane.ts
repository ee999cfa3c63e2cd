import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const externalLinksPane: SettingsPane = {
  route: EAppRouteName.EXTERNAL_LINKS_SETTINGS,
  title: () => t('settings.externalLinks.title'),
  load: () => import('./ExternalLinksSettings'),
  rows: () => [
    {
      place: [2, 2],
      label: t('settings.externalLinks.title'),
      event: EAnalyticsEvent.CLICKED_EXTERNAL_LINKS_SETTINGS,
      isShown: ({hasExternalLinks}) => hasExternalLinks,
    },
  ],
}
