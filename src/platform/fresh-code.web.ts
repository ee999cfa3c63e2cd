/** Loads the page anew: parts that it still asks for may have gone with an update. Without its server it stays as it is. */
export async function fetchFreshCode() {
  const page = await fetch('/', {cache: 'no-store'}).catch(() => undefined)
  if (page?.ok) location.reload()
}
