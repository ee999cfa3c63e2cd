import {isUsingPointer} from '#/platform/pointer-use'

/**
 * The link that the user has opened last in each web page, if they have pressed it with a key or a screen reader, and no other element
 * of the page has been pressed or has had the focus since.
 */
const lastLinks = new WeakMap<Document, HTMLAnchorElement>()

export function trackLastLink({document: page}: Window) {
  page.addEventListener('focusin', () => lastLinks.delete(page))
  page.addEventListener(
    'click',
    ({isTrusted, target}) => {
      if (!isTrusted) return
      // Many menus open when they receive the focus, and would cover the page.
      const link = (target as Element).closest<HTMLAnchorElement>('a:not(nav a)')
      if (link && !isUsingPointer()) lastLinks.set(page, link)
      else lastLinks.delete(page)
    },
    true,
  )
}

export function focusLastLink(page: Document) {
  const link = lastLinks.get(page)
  // If the link leads to an anchor in this page, the user has continued there.
  if (link?.href !== page.URL) link?.focus({preventScroll: true})
}

/** Identifies a link after its page has been loaded again. The index is its position among the links with the same `href`. */
export type LinkPosition = {href: string; index: number}

const findLinks = (page: Document, href: string) =>
  [...page.querySelectorAll('a')].filter(link => link.getAttribute('href') === href)

export function getLastLinkPosition(page: Document): LinkPosition | undefined {
  const link = lastLinks.get(page)
  const href = link?.getAttribute('href')
  return link && href ? {href, index: findLinks(page, href).indexOf(link)} : undefined
}

export function restoreLastLink(page: Document, {href, index}: LinkPosition) {
  const link = findLinks(page, href)[index]
  if (link) lastLinks.set(page, link)
}
