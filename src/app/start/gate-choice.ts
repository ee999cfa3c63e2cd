export interface GateFacts {
  showsSplash: boolean
  splashMinTimeElapsed: boolean
  /** Everything that the first screen needs is loaded. */
  isReady: boolean
  /**
   * True if waiting makes sense: the device is online, the connection is still being checked, or there are editions to read
   * offline.
   */
  mayWait: boolean
}

export function chooseGateContent({showsSplash, splashMinTimeElapsed, isReady, mayWait}: GateFacts) {
  if (showsSplash && !splashMinTimeElapsed) return 'splash'
  if (isReady) return 'application'
  return mayWait ? 'splash' : 'offline'
}
