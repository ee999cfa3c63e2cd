/** The browser reads a file only after it was told to save it. */
const KEPT_FOR = 60_000

/** An address of a stored file wouldn't do: browsers don't ask the service worker for what they save. */
export const saveAsDownload = (content: Blob, name: string) => {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
  setTimeout(URL.revokeObjectURL, KEPT_FOR, link.href)
}
