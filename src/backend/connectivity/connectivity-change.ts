/** Changes told to connectivity listeners. */
export enum EConnectivityChangeStatus {
  RECONNECTED = 'RECONNECTED',
  DISCONNECTED = 'DISCONNECTED',
}
