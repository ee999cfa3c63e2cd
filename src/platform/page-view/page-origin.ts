const originOf = (address: string) => /^[a-z][a-z\d+.-]*:\/\/[^/?#]*/i.exec(address)?.[0].toLowerCase()

/**
 * Frames within a page can post too. The system names the sender by its address or its origin alone; pages from files
 * have none.
 */
export const isFromLoadedPage = (sender: string, page: string) => {
  const origin = originOf(page)
  if (origin === 'file://') return !sender || sender === 'null' || originOf(sender) === origin
  return originOf(sender) === origin
}
