import {useSelector} from 'react-redux'

import {selectEmail, selectFeedbackUrl, selectSubscriptionReference} from '#/backend/user/user-selectors'

/** The data about the sender of feedback, and the URL of the feedback form. */
export const useFeedbackSender = () => ({
  userEmail: useSelector(selectEmail),
  subscriptionReference: useSelector(selectSubscriptionReference),
  feedbackFormUrl: useSelector(selectFeedbackUrl),
})
