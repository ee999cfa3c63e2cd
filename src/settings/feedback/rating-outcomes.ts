/** Answers of the rate-the-app and feedback dialogs, as analytics get them. */
export enum RateMyAppOutcome {
  RATE = 'Rate',
  LATER = 'Later',
  NO_THANKS = 'NoThanks',
  DISLIKE = 'Dislike',
  COMPLAIN = 'Complain',
}
