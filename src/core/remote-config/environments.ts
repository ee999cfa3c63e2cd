export enum ERemoteConfigEnvironments {
  PROD = 'PROD',
  UAT = 'UAT',
  DEV = 'DEV',
}
