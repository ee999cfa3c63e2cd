export interface GateFacts {
  showsSplash: boolean
  splashMinTimeElapsed: boolean
  /** Everything that the first screen needs is there. */
  isReady: boolean
  /** There is something to wait for: the internet, the first word about it, or editions to show without it. */
  mayWait: boolean
}

export function chooseGateContent({showsSplash, splashMinTimeElapsed, isReady, mayWait}: GateFacts) {
  if (showsSplash && !splashMinTimeElapsed) return 'splash'
  if (isReady) return 'application'
  return mayWait ? 'splash' : 'offline'
}
