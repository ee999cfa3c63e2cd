/** In tests, URLs that contain "missing" fail. */
export async function prefetchImage(url: string) {
  if (url.includes('missing')) throw new Error(`Failed to load the image at ${url}`)
}
