export interface GateConditions {
  showsSplash: boolean
  splashMinTimeElapsed: boolean
  /** Everything that the first screen needs is loaded. */
  isReady: boolean
  /**
   * Whether to wait for the missing data instead of displaying the offline message. True if the device is online, if the
   * connection is still being checked, or if there are editions to read offline.
   */
  canBecomeReady: boolean
}

export function chooseGateContent({showsSplash, splashMinTimeElapsed, isReady, canBecomeReady}: GateConditions) {
  if (showsSplash && !splashMinTimeElapsed) return 'splash'
  if (isReady) return 'application'
  return canBecomeReady ? 'splash' : 'offline'
}
