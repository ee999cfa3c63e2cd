/** Type of the backend environment, derived from its URL. */
export enum EEnvironmentTypes {
  PRODUCTION = 'PROD',
  UAT = 'UAT',
  DEVELOPMENT = 'DEV',
}
