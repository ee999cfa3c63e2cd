import {FramedPage} from './framed-page'
import {registerFramedPage, removeFramedPage, waitForServiceWorker} from './framed-pages'
import {type HistoryEntry, replaceHistory, restorePage, restoreState, saveEntry} from './page-history'
import type {PageViewHandle, PageViewProps} from './page-view.types'
import {isSameOrigin, reportedAddress} from './reported-address'

/** Options for the first request of a page. */
export interface PageRequest {
  headers?: Record<string, string>
  referrer?: string
  cache?: RequestCache
}

export type ViewSettings = Omit<PageViewProps, 'ref' | 'uri' | 'style' | 'renderError'>

let lastPageId = 0

/** Firefox before 147 and Safari before 26.2 can't intercept links. There, pages load in one iframe and use the shared history. */
const canInterceptLinks = () => 'navigation' in window

/**
 * A web view in a browser. All iframes of a window share its session history, so going back in one of them would also change the
 * others. That's why web pages never add entries there: each page loads in a new iframe, and this class keeps their history.
 */
export class FramedView implements PageViewHandle {
  settings: ViewSettings = {}
  private title = ''
  /** The displayed page and the pages before it. */
  private entries: HistoryEntry[] = []
  private page?: FramedPage
  /**
   * The page that is loading, and the entries that the history will then have. The user can continue to use the displayed page
   * until then.
   */
  private next?: {page: FramedPage; entries: HistoryEntry[]}

  constructor(private readonly container: HTMLElement) {}

  get length() {
    return this.entries.length
  }

  setTitle(title = '') {
    this.title = title
    if (this.page) this.page.frame.title = title
  }

  /** Opens a page that the app has chosen. */
  open(address: string) {
    const {href: url} = new URL(address, window.location.href)
    this.load([...this.entries, {url, pageId: ++lastPageId}], {headers: this.settings.headers})
  }

  /** Opens a page that the displayed page has chosen, for example with a link. */
  follow(url: string, isReplacement: boolean) {
    const earlier = isReplacement ? this.entries.slice(0, -1) : this.entries
    this.load([...earlier, {url, pageId: ++lastPageId, referrer: this.entries.at(-1)!.url}])
    this.report()
  }

  private load(entries: HistoryEntry[], request?: PageRequest) {
    if (this.next) removeFramedPage(this.next.page)
    const page = new FramedPage(this)
    this.next = {page, entries}
    registerFramedPage(page)
    // The displayed page stays in front.
    this.container.prepend(page.frame)
    if (!this.page) this.show(page)
    const {url, referrer} = entries.at(-1)!
    void waitForServiceWorker().then(() => {
      page.load(url, {referrer, ...request})
      // Browsers don't report when a page of another origin has been received, only when it has loaded completely.
      if (!isSameOrigin(url)) this.show(page)
    })
  }

  /** Replaces the displayed page with the next one. Called when the next page has been received, or has failed to load. */
  show(page: FramedPage) {
    if (page !== this.next?.page) return
    const previous = this.page
    this.saveEntry()
    this.page = page
    this.entries = this.next.entries
    this.next = undefined
    page.frame.title = this.title
    if (!previous) return
    if (document.activeElement === previous.frame) page.frame.focus()
    removeFramedPage(previous)
  }

  private saveEntry() {
    const page = this.page?.accessibleWindow()
    if (page) saveEntry(this.entries.at(-1)!, page)
  }

  /** Connects the displayed page to this history. Called before the content of the page loads. */
  connect(page: Window) {
    const entry = this.entries.at(-1)!
    if (entry.referrer) Object.defineProperty(page.document, 'referrer', {value: entry.referrer, configurable: true})
    restorePage(page, entry)
    if (canInterceptLinks()) replaceHistory(page, this)
  }

  /** Called when the URL or the state of the displayed page has changed. */
  update(url: string) {
    this.entries.at(-1)!.url = url
    this.report()
  }

  /**
   * Reports the URL, and whether the user can go back. While the page of a link is loading, these are already the values of that
   * page, so that the app can refuse it, and going back returns to the displayed page. `hasLoadedBefore` is for browsers that can't
   * intercept links: whether the iframe has displayed another page before.
   */
  report(hasLoadedBefore = false) {
    const isLoading = !!this.next && !this.isGoingBack()
    const entries = isLoading ? this.next!.entries : this.entries
    const canGoBack = entries.length > 1 || (hasLoadedBefore && !canInterceptLinks())
    this.settings.onNavigationStateChange?.({url: reportedAddress(entries.at(-1)!.url), canGoBack, isLoading})
  }

  /** Whether an earlier page is loading, to which the user has gone back. */
  private isGoingBack = () => !!this.next && this.entries.includes(this.next.entries.at(-1)!)

  /** Adds an entry for the displayed page. `change` then changes the page's URL or state. */
  add(change: () => void) {
    this.saveEntry()
    this.entries = [...this.entries, {...this.entries.at(-1)!, left: undefined}]
    change()
  }

  go(steps: number) {
    // A second press does nothing until the first one has taken effect.
    if (steps >= 0 || this.isGoingBack()) return
    const entries = (this.next?.entries ?? this.entries).slice(0, steps)
    const entry = entries.at(-1)
    if (!entry) return
    if (this.next) this.stopLoading()
    // While the page of a link is loading, the page with the link is still displayed.
    if (entry === this.entries.at(-1)) return
    // Undefined if the page has failed to reload.
    const page = this.page?.accessibleWindow()
    if (!page || entry.pageId !== this.entries.at(-1)!.pageId) return this.load(entries, {cache: 'force-cache'})
    this.entries = entries
    restoreState(page, entry)
  }

  goBack = () => (canInterceptLinks() ? this.go(-1) : (this.page?.accessibleWindow() ?? window).history.back())

  stopLoading = () => {
    if (!this.next) return this.page?.stopLoading()
    removeFramedPage(this.next.page)
    this.next = undefined
    this.report()
  }

  reload = () => {
    this.load(this.next?.entries ?? this.entries)
    this.show(this.next!.page)
  }

  injectJavaScript = (script: string) => this.page?.run(script)

  applyColorScheme = () => this.page?.applyColorScheme()

  /** Called when the app removes the web view. */
  close() {
    for (const page of [this.page, this.next?.page]) if (page) removeFramedPage(page)
  }
}
