import {useSelector} from 'react-redux'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectEmail, selectFeedbackUrl, selectSubscriptionReference} from '#/backend/user/user-selectors'

/** What feedback says about its sender, and where his form is. */
export const useFeedbackSender = () => ({
  userEmail: useSelector((state: WithUserInfo) => selectEmail(state)),
  subscriptionReference: useSelector((state: WithUserInfo) => selectSubscriptionReference(state)),
  feedbackFormUrl: useSelector((state: WithUserInfo) => selectFeedbackUrl(state)),
})
