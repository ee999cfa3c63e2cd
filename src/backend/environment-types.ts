/** Class of the backend, read off its address. */
export enum EEnvironmentTypes {
  PRODUCTION = 'PROD',
  UAT = 'UAT',
  DEVELOPMENT = 'DEV',
}
