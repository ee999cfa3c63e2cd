/** Whoever has just begun to read may be asked later how he likes the application. */
export const startRatingAttempt = async () => (await import('./rating-prompt')).Feedback.init()
