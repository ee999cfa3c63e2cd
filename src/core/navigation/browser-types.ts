/** Browser for URLs that can't be opened inside the app. */
export enum EBrowserType {
  NATIVE = 'NATIVE',
  INAPP = 'INAPP',
}
