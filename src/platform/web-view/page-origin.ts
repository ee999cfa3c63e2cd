export const getOrigin = (address: string) => /^[a-z][a-z\d+.-]*:\/\/[^/?#]*/i.exec(address)?.[0].toLowerCase()

/**
 * Whether a message comes from the loaded page, and not from an iframe within it. `sender` is a URL or only an origin. For pages
 * loaded from files, it may be empty or "null".
 */
export const isFromLoadedPage = (sender: string, pageUrl: string) => {
  const origin = getOrigin(pageUrl)
  if (origin === 'file://') return !sender || sender === 'null' || getOrigin(sender) === origin
  return getOrigin(sender) === origin
}
