/** A test for scripts: whether the page that runs it is of the same site as this address. */
export function isOnSiteOf(address: string) {
  const {protocol, host} = new URL(address)
  return `location.protocol + '//' + location.host === ${JSON.stringify(`${protocol}//${host}`)}`
}
