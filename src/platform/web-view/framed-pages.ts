import {blockTopNavigation} from './block-top-navigation'
import type {FramedPage} from './framed-page'
import {removeAfterTouch} from './touched-page'

/**
 * The web pages that the app currently displays, by iframe. When an iframe loads a page of the app's origin, the service worker
 * (`service-worker/`) asks whether the iframe belongs to this map. If so, the worker adds the page's headers to the
 * request, and inserts a script into the page that calls `attachFramedPage`.
 */
const pages = new Map<HTMLIFrameElement, FramedPage>()

/** Sent by the service worker to find the page that has made a request. */
interface FrameRequest {
  url: string
  referrer: string
}

/**
 * Finds the page whose iframe has sent the request. The page knows the requests that the app has started (`isRequesting`). Those
 * that the page has started itself, for example with a reload, are recognized by their referrer.
 */
function findPage({url, referrer}: FrameRequest) {
  const allPages = [...pages.values()]
  return (
    allPages.find(page => page.isRequesting(url)) ??
    allPages.find(page => referrer && page.displaysOrLoads(referrer)) ??
    // Some pages send no referrer. The request may reload the page, load an iframe in it, or go back to an earlier page.
    allPages.find(page => page.displaysOrLoads(url) || page.containsFrame(url) || page.visitedUrls.has(url))
  )
}

function describePage(frameRequest: FrameRequest) {
  const page = findPage(frameRequest)
  if (!page) return undefined
  const {id: pageId, userAgent} = page
  return {pageId, userAgent, hasPdfViewer: navigator.pdfViewerEnabled ?? true, ...page.takeRequest(frameRequest.url)}
}

/** `emptyPage` is the id of a page whose response isn't displayed, for example because it's a download. */
function handleWorkerMessage({data, ports}: MessageEvent) {
  if (data?.framedPage) ports[0]?.postMessage(describePage(data.framedPage))
  if (data?.emptyPage) [...pages.values()].find(({id}) => id === data.emptyPage)?.discard()
}

/**
 * Called at startup, because the service worker waits for a reply from every window, including windows that don't display any web
 * pages.
 */
export const answerServiceWorker = () => navigator.serviceWorker.addEventListener('message', handleWorkerMessage)

const attachFramedPage = (framed: Window) => pages.get(framed.frameElement as HTMLIFrameElement)?.attach(framed)

export const registerFramedPage = (page: FramedPage) => {
  if (!('attachFramedPage' in window)) {
    Object.assign(window, {attachFramedPage})
    blockTopNavigation()
  }
  pages.set(page.frame, page)
}

export const removeFramedPage = ({frame}: FramedPage) => {
  pages.delete(frame)
  removeAfterTouch(frame)
}

const WORKER_TIMEOUT_MILLIS = 3000

let workerReady: Promise<void> | undefined

/**
 * Resolves when the service worker is active. On the first visit, it is still being installed while the app starts. If this fails
 * or takes too long, the promise resolves nevertheless.
 */
export const waitForServiceWorker = () =>
  (workerReady ??= new Promise(resolve => {
    const worker = navigator.serviceWorker
    if (!worker || worker.controller) return resolve()
    worker.addEventListener('controllerchange', () => resolve(), {once: true})
    setTimeout(resolve, WORKER_TIMEOUT_MILLIS)
  }))
