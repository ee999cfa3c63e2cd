/** Time in milliseconds until the blob URL is revoked. The browser reads the file only after the click. */
const REVOKE_DELAY = 60_000

/** Uses a blob URL, because browsers don't request downloads from the service worker, which serves stored files. */
export const saveAsDownload = (content: Blob, name: string) => {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
  setTimeout(URL.revokeObjectURL, REVOKE_DELAY, link.href)
}
