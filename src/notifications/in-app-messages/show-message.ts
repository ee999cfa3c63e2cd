import {fetchInAppMessages} from '#/backend/in-app-messages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {InAppMessagesLogger} from '#/core/logging/typed-loggers'
import {getReadingPlace, isSuperseded} from '#/core/navigation/open-request'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'

import {isUnreadInAppMessage, setCurrentInAppMessage, whenSeenIsKnown} from './store'

export const messageAnalytics = {type: ModalType.IN_APP_MESSAGE, trigger: ModalTrigger.IN_APP_MESSAGE}

/** Asks the publisher, and shows the first message that this reader hasn't closed yet. */
export async function showNextMessage() {
  const openRequest = getReadingPlace()
  const [messages] = await Promise.all([fetchInAppMessages(), whenSeenIsKnown()])
  const message = messages.find(({id}) => isUnreadInAppMessage(id))
  // The next visit of a main screen asks again.
  if (!message || isSuperseded(openRequest)) return
  const {id: messageId, title} = message
  reportEvent(EAnalyticsEvent.DISPLAYED_IN_APP_MESSAGE, {...messageAnalytics, messageId, title})
  InAppMessagesLogger.info({action: 'IN_APP_MESSAGE_DISPLAY_SUCCESS', debugInfo: {...message}})
  setCurrentInAppMessage(message)
}
