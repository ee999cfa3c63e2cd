import {fetchInAppMessages} from '#/backend/in-app-messages'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {InAppMessagesLogger} from '#/core/logging/typed-loggers'
import {createAutomaticRequest, isSuperseded} from '#/core/navigation/open-request'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'

import {isUnreadInAppMessage, setCurrentInAppMessage, waitForSeenMessages} from './store'

export const messageAnalytics = {type: ModalType.IN_APP_MESSAGE, trigger: ModalTrigger.IN_APP_MESSAGE}

/** Fetches the publisher's messages and shows the first one that the user hasn't closed yet. */
export async function showNextMessage() {
  // Contains the screens that are open now. `isSuperseded` compares them with the screens that are open later.
  const openRequest = createAutomaticRequest()
  const [messages] = await Promise.all([fetchInAppMessages(), waitForSeenMessages()])
  const message = messages.find(({id}) => isUnreadInAppMessage(id))
  // If the user has opened something else meanwhile, the message is not shown. The next visit to a main screen tries again.
  if (!message || isSuperseded(openRequest)) return
  const {id: messageId, title} = message
  reportEvent(EAnalyticsEvent.DISPLAYED_IN_APP_MESSAGE, {...messageAnalytics, messageId, title})
  InAppMessagesLogger.info({action: 'IN_APP_MESSAGE_DISPLAY_SUCCESS', debugInfo: {...message}})
  setCurrentInAppMessage(message)
}
