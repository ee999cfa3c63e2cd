export interface GateConditions {
  showsSplash: boolean
  splashMinTimeElapsed: boolean
  /** Everything that the first screen needs is loaded. */
  isReady: boolean
  /**
   * Whether to wait for the missing data instead of showing the offline message. True if the device is online, if the connection
   * is still being checked, or if there are editions to read offline.
   */
  mayWait: boolean
}

export function chooseGateContent({showsSplash, splashMinTimeElapsed, isReady, mayWait}: GateConditions) {
  if (showsSplash && !splashMinTimeElapsed) return 'splash'
  if (isReady) return 'application'
  return mayWait ? 'splash' : 'offline'
}
