/** In tests, URLs that contain "missing" fail. */
export async function prefetchImage(address: string) {
  if (address.includes('missing')) throw new Error(`No picture at ${address}`)
}
