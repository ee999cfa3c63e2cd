/** The part of the app in which the user shared something. Reported to analytics. */
export enum ESharingOrigin {
  NEXTGEN = 'DaziDar',
  REPLICA = 'Replica',
  LIVE_NEWS = 'Live News',
}
