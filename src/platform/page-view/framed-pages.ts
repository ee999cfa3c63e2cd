import {blockTopNavigation} from './block-top-navigation'
import type {FramedPage} from './framed-page'

/**
 * The web pages that the app currently displays, by iframe. When an iframe loads a page of the app's origin, the service worker
 * (`public/stored-files-worker.js`) asks whether the iframe belongs to this map. If so, the worker adds the page's headers to the
 * request, and inserts a script into the page that calls `attachFramedPage`.
 */
const pages = new Map<HTMLIFrameElement, FramedPage>()

/** Finds the page that displays one of these URLs: the requested URL, or its referrer if the user has followed a link. */
const findPage = (addresses: string[]) => {
  for (const address of addresses) {
    for (const page of pages.values()) if (address && page.expects(address)) return page
  }
}

/**
 * Fallback if no page displays the URL or its referrer. The URL may belong to an iframe within a page, or to an earlier page to
 * which the user has gone back.
 */
const findByContent = (address: string) =>
  Array.from(pages.values()).find(page => page.hasFrame(address) || page.visited.has(address))

const answer = ({data, ports}: MessageEvent) => {
  const question = data?.framedPage as {url: string; referrer: string} | undefined
  if (!question) return
  const page = findPage([question.referrer, question.url]) ?? findByContent(question.url)
  ports[0]?.postMessage(page && {userAgent: page.userAgent, headers: page.takeHeaders(question.url)})
}

/**
 * Called at startup, because the service worker waits for a reply from every window, including windows that don't display any web
 * pages.
 */
export const answerServiceWorker = () => navigator.serviceWorker.addEventListener('message', answer)

const attachFramedPage = (framed: Window) => pages.get(framed.frameElement as HTMLIFrameElement)?.attach(framed)

export const registerFramedPage = (page: FramedPage) => {
  if (!('attachFramedPage' in window)) {
    Object.assign(window, {attachFramedPage})
    blockTopNavigation()
  }
  pages.set(page.frame, page)
  return () => void pages.delete(page.frame)
}

const TIMEOUT = 3000

/** Resolves when the service worker is active. On the first visit, it is still being installed while the app starts. */
export const waitForServiceWorker = () =>
  new Promise<void>(resolve => {
    const worker = navigator.serviceWorker
    if (!worker || worker.controller) return resolve()
    worker.addEventListener('controllerchange', () => resolve(), {once: true})
    setTimeout(resolve, TIMEOUT)
  })
