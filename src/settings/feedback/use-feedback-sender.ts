import {useSelector} from 'react-redux'

import {selectEmail, selectFeedbackUrl, selectSubscriptionReference} from '#/backend/user/user-selectors'

/** Returns the user's data for feedback, and the URL of the feedback form. */
export const useFeedbackSender = () => ({
  userEmail: useSelector(selectEmail),
  subscriptionReference: useSelector(selectSubscriptionReference),
  feedbackFormUrl: useSelector(selectFeedbackUrl),
})
