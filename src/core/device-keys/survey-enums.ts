/** State of the rate-the-app survey. */
export enum ESurveyStatus {
  NONE = 'NONE',
  DO_NOT_SHOW_AGAIN = 'DO_NOT_SHOW_AGAIN',
  REMIND_ME_LATER = 'REMIND_ME_LATER',
}
