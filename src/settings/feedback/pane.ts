import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

import {isInAppStore} from './store-page'

export const feedbackPane: SettingsPane = {
  route: EAppRouteName.FEEDBACK_SETTINGS,
  title: () => t('settings.feedback.title'),
  load: () => import('./FeedbackSettings'),
  rows: () => [
    {
      place: [2, 3],
      label: t('settings.feedback.title'),
      event: EAnalyticsEvent.CLICKED_FEEDBACK_SETTINGS,
      // The page would be empty otherwise.
      isShown: () => isInAppStore || !!config.contactEmail,
    },
  ],
}
