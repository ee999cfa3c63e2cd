/** Why the app-open flow was requested. */
export enum EAppOpenFlow {
  APP_STARTUP = 'APP_STARTUP',
  RETURN_FROM_BACKGROUND = 'RETURN_FROM_BACKGROUND',
  RECONNECTED_TO_INTERNET = 'RECONNECTED_TO_INTERNET',
  /** The app has been in the foreground for a long time. The user hasn't opened it, so analytics doesn't receive this cause. */
  REFRESH = 'REFRESH',
}
