/** Answers to the rating and feedback dialogs, as sent to analytics. */
export enum RateMyAppOutcome {
  RATE = 'Rate',
  LATER = 'Later',
  NO_THANKS = 'NoThanks',
  DISLIKE = 'Dislike',
  COMPLAIN = 'Complain',
}
