/** Browsers may remove an image from memory if nothing references it, so this keeps the latest ones. */
const held = new Map<string, HTMLImageElement>()
const KEPT = 20

export async function prefetchImage(address: string) {
  if (held.has(address)) return
  const picture = new Image()
  picture.src = address
  await picture.decode()
  held.set(address, picture)
  const [oldest] = held.keys()
  if (held.size > KEPT && oldest) held.delete(oldest)
}
