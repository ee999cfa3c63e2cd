/** Passed to connectivity listeners. */
export enum EConnectivityChangeStatus {
  RECONNECTED = 'RECONNECTED',
  DISCONNECTED = 'DISCONNECTED',
}
