/** Where an address opens that may not open inside the application. */
export enum EBrowserType {
  NATIVE = 'NATIVE',
  INAPP = 'INAPP',
}
