/** In tests, URLs that contain "missing" fail. */
export async function prefetchImage(address: string) {
  if (address.includes('missing')) throw new Error(`Failed to load the image at ${address}`)
}
