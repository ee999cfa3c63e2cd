/** Called when the user starts reading. May ask them to rate the app a little later. */
export const startRatingAttempt = async () => (await import('./rating-prompt')).Feedback.init()
