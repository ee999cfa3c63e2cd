import type {AnalyticsData} from '#/analytics/event-state'
import {config} from '#/core/config/config'
import type {AppEventTriggerType} from '#/core/config/groups/analytics'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'

export const APP_EVENT_TRIGGER_TYPES: readonly AppEventTriggerType[] = [
  'cardList1ContentView',
  'successOIDC',
  'onAuthenticated',
  'appStarted',
  'openedPublication',
]

const types: Partial<Record<EAnalyticsEvent, AppEventTriggerType>> = {
  [EAnalyticsEvent.EXTERNAL_LOGIN_SUCCESS]: 'successOIDC',
  [EAnalyticsEvent.AUTHENTICATED]: 'onAuthenticated',
  [EAnalyticsEvent.START_APP]: 'appStarted',
  [EAnalyticsEvent.OPENED_PUBLICATION]: 'openedPublication',
}

/** Whether the user has opened a card in the first tab with card lists (`CARDLISTS1`). */
const isCardContent = ({routeName, rootScreenName}: AnalyticsData) =>
  routeName === EAppRouteName.CARD_CONTENT_WEBVIEW &&
  rootScreenName === EAppRouteName.CARDLISTS1 &&
  config.modules.some(({screenRoute}) => screenRoute === EAppRouteName.CARDLISTS1)

export function getAppEventTriggerTypeForAnalyticsEvent(event: EAnalyticsEvent, parameters: AnalyticsData) {
  if (event === EAnalyticsEvent.SCREEN_VIEW) return isCardContent(parameters) ? 'cardList1ContentView' : undefined
  return types[event]
}

export const isAppEventTriggerEnabled = (type: AppEventTriggerType) => Boolean(config.appEventTriggerManager[type])
