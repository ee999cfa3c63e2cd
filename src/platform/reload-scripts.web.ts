/**
 * Reloads the page, because an update may have deleted scripts that this version still loads. Does nothing if the server can't be
 * reached.
 */
export async function reloadScripts() {
  const page = await fetch('/', {cache: 'no-store'}).catch(() => undefined)
  if (page?.ok) location.reload()
}
