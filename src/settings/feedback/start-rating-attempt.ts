/** Called when the user starts reading. The question about the rating may follow later. */
export const startRatingAttempt = async () => (await import('./rating-prompt')).Feedback.init()
