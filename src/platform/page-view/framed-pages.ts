import {blockTopNavigation} from './block-top-navigation'
import type {FramedPage} from './framed-page'

/**
 * The service worker (`public/stored-files-worker.js`) asks about every framed page of this origin. For pages in this map, it
 * adds their headers and inserts a script in the first line that calls `attachFramedPage`.
 */
const pages = new Map<HTMLIFrameElement, FramedPage>()

/** A page opened by a link is found by its referrer. */
const findPage = (addresses: string[]) => {
  for (const address of addresses) {
    for (const page of pages.values()) if (address && page.expects(address)) return page
  }
}

/** For frames in a page that sends no referrer, and for steps back in browsers that don't report them. */
const findByContent = (address: string) =>
  Array.from(pages.values()).find(page => page.hasFrame(address) || page.visited.has(address))

const answer = ({data, ports}: MessageEvent) => {
  const question = data?.framedPage as {url: string; referrer: string} | undefined
  if (!question) return
  const page = findPage([question.referrer, question.url]) ?? findByContent(question.url)
  ports[0]?.postMessage(page && {userAgent: page.userAgent, headers: page.takeHeaders(question.url)})
}

/** Called at startup, because the service worker waits for a reply from every window, including windows without pages. */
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

/** On the first visit, the service worker is still being installed while the application starts. */
export const waitForServiceWorker = () =>
  new Promise<void>(resolve => {
    const worker = navigator.serviceWorker
    if (!worker || worker.controller) return resolve()
    worker.addEventListener('controllerchange', () => resolve(), {once: true})
    setTimeout(resolve, TIMEOUT)
  })
