import {useSelector} from 'react-redux'

import {selectEmail, selectFeedbackUrl, selectSubscriptionReference} from '#/backend/user/user-selectors'

/** What feedback says about its sender, and where his form is. */
export const useFeedbackSender = () => ({
  userEmail: useSelector(selectEmail),
  subscriptionReference: useSelector(selectSubscriptionReference),
  feedbackFormUrl: useSelector(selectFeedbackUrl),
})
