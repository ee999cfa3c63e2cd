/**
 * Restores `data-theme` on the root element if a router of the page has removed or changed it. Such routers replace the `<body>`
 * at the same time. If only the attribute changes, the user has chosen a color scheme in the page, so the change is kept.
 */
export function keepColorScheme({document, MutationObserver}: Window & typeof globalThis) {
  // The app sets `data-theme` after this call. The observer then saves the value here.
  let lastTheme: string | undefined
  let {body: lastBody} = document
  const observer = new MutationObserver(() => {
    const root = document.documentElement as HTMLElement | null
    // `document.open()` removes the root element, and the page may write a new one later.
    if (!root) return
    const hasRouterReplacedPage = document.body !== lastBody
    if (hasRouterReplacedPage && lastTheme) root.dataset.theme = lastTheme
    lastTheme = root.dataset.theme
    lastBody = document.body
    // The root element may be a new one.
    observeRoot(root)
  })
  const observeRoot = (root: HTMLElement) => observer.observe(root, {childList: true, attributeFilter: ['data-theme']})
  observeRoot(document.documentElement)
  // React can replace the root element itself.
  observer.observe(document, {childList: true})
}
