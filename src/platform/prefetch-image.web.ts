const latestImages = new Map<string, HTMLImageElement>()
const MAX_IMAGES = 20

/** Browsers may remove an image from memory if nothing references it, so `latestImages` keeps the latest ones. */
export async function prefetchImage(url: string) {
  if (latestImages.has(url)) return
  const image = new Image()
  image.src = url
  await image.decode()
  latestImages.set(url, image)
  const [oldestUrl] = latestImages.keys()
  if (latestImages.size > MAX_IMAGES && oldestUrl) latestImages.delete(oldestUrl)
}
