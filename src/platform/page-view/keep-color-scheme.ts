/**
 * Restores `data-theme` on the root element if a router of the page has removed it. Such routers replace the whole page at the same
 * time. If only the attribute changes, the user has chosen a color scheme in the page, so the change is kept.
 */
export function keepColorScheme({document, MutationObserver}: Window & typeof globalThis) {
  let theme: string | undefined
  const observeRoot = () => observer.observe(document.documentElement, {childList: true, attributeFilter: ['data-theme']})
  const observer = new MutationObserver(changes => {
    const {dataset} = document.documentElement
    const isPageReplaced = changes.some(({type}) => type === 'childList')
    if (isPageReplaced && theme) dataset.theme ??= theme
    theme = dataset.theme
    observeRoot()
  })
  observeRoot()
  // React can replace the root element itself.
  observer.observe(document, {childList: true})
}
