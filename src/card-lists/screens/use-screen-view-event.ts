import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Reports each visit to the screen. */
export const useScreenViewEvent = (screenName: string, getParameters: () => Record<string, unknown>) =>
  useWillFocus(() => reportEvent(EAnalyticsEvent.SCREEN_VIEW, {screenName, ...getParameters()}))
