/** Where a share started. */
export enum ESharingOrigin {
  NEXTGEN = 'DaziDar',
  REPLICA = 'Replica',
  LIVE_NEWS = 'Live News',
}
