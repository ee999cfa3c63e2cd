const originOf = (address: string) => /^[a-z][a-z\d+.-]*:\/\/[^/?#]*/i.exec(address)?.[0].toLowerCase()

/**
 * Frames within a page can post messages too. The sender is reported by its address or only its origin. Pages from files have no
 * origin.
 */
export const isFromLoadedPage = (sender: string, page: string) => {
  const origin = originOf(page)
  if (origin === 'file://') return !sender || sender === 'null' || originOf(sender) === origin
  return originOf(sender) === origin
}
