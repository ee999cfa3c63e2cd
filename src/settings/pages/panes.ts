import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {MenuRow, SettingsPane} from '#/settings/panes'

const load = () => import('./WebPage')

export const pagePanes: SettingsPane[] = [
  {route: EAppRouteName.OFFLINE_SETTINGS, load: () => import('./OfflinePane')},
  {
    route: REDIRECTIONS.PRIVACY,
    title: () => t('settings.privacy.title'),
    load,
    rows: () => [
      {
        place: [3, 1],
        label: t('settings.privacy.title'),
        params: {type: REDIRECTIONS.PRIVACY},
        offlineMessage: t('settings.privacy.noInternet'),
        event: EAnalyticsEvent.CLICKED_PRIVACY_SETTINGS,
      },
    ],
  },
  {
    route: REDIRECTIONS.LEGAL,
    title: () => t('settings.legal.title'),
    load,
    rows: () => [
      {
        place: [3, 3],
        label: t('settings.legal.title'),
        params: {type: REDIRECTIONS.LEGAL},
        offlineMessage: t('settings.legal.noInternet'),
        event: EAnalyticsEvent.CLICKED_LEGAL_SETTINGS,
      },
    ],
  },
  {
    route: REDIRECTIONS.ADDITIONAL_SETTINGS,
    title: ({activeName}) => String(activeName ?? ''),
    load: config.settings.additionalSettings.length ? load : undefined,
    rows: () =>
      config.settings.additionalSettings.map(({title, uri}): MenuRow => ({
        place: [3, 4],
        label: title,
        params: {uri, activeName: title},
        offlineMessage: t('settings.additionalSettings.noInternet'),
        event: EAnalyticsEvent.CLICKED_ADDITIONAL_SETTINGS,
      })),
  },
  {route: REDIRECTIONS.FAQS, title: () => t('settings.help.content.FAQ.title'), load},
  {route: REDIRECTIONS.FEEDBACK_FORM, title: () => t('settings.help.content.contactUs.title'), load},
  {route: REDIRECTIONS.CREDITS, title: () => t('settings.credits.content.orbelname'), load},
]
