interface ConnectionFacts {
  /** "wifi", "4g", "none" and the like, as logs and analytics show it. */
  getConnectionType: () => string
  isInternetAccessible: () => boolean
}

let facts: ConnectionFacts = {getConnectionType: () => 'unknown', isInternetAccessible: () => true}

/** The connectivity watcher tells here what logs and analytics may ask. */
export function provideConnectionFacts(next: ConnectionFacts) {
  facts = next
}

export const getConnectionType = () => facts.getConnectionType()
export const isInternetAccessible = () => facts.isInternetAccessible()
