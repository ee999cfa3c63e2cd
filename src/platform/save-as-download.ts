const REVOKE_DELAY_MILLIS = 60_000

/**
 * Saves a file through a blob URL. Stored files have URLs that only the service worker can serve, and browsers don't send
 * download requests to it.
 */
export const saveAsDownload = (content: Blob, name: string) => {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
  // The browser may still be reading the file after `click()` has returned.
  setTimeout(URL.revokeObjectURL, REVOKE_DELAY_MILLIS, link.href)
}
