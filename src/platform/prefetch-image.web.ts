/** Browsers may remove an image from memory if nothing references it, so this keeps the latest ones. */
const images = new Map<string, HTMLImageElement>()
const MAX_IMAGES = 20

export async function prefetchImage(address: string) {
  if (images.has(address)) return
  const picture = new Image()
  picture.src = address
  await picture.decode()
  images.set(address, picture)
  const [oldest] = images.keys()
  if (images.size > MAX_IMAGES && oldest) images.delete(oldest)
}
