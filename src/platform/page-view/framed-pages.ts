import type {FramedPage} from './framed-page'
import {blockTopNavigation} from './block-top-navigation'

/**
 * `public/stored-files-worker.js` asks about every framed page of this origin. For those of a page view it sends
 * headers along, and puts a line in front of the content that calls `attachFramedPage` here.
 */
const pages = new Map<HTMLIFrameElement, FramedPage>()

/** Where a page was opened from a framed one, its frame is known by that. */
const findPage = (addresses: string[]) => {
  for (const address of addresses) {
    for (const page of pages.values()) if (address && page.expects(address)) return page
  }
}

/** Not every page tells the frames within it where they belong. */
const findAround = (address: string) => Array.from(pages.values()).find(page => page.hasFrame(address))

const answer = ({data, ports}: MessageEvent) => {
  const question = data?.framedPage as {url: string; referrer: string} | undefined
  if (!question) return
  const page = findPage([question.referrer, question.url]) ?? findAround(question.url)
  ports[0]?.postMessage(page && {userAgent: page.userAgent, headers: page.takeHeaders(question.url)})
}

/** From the start on: the worker waits for the answers of all windows, also of those that show no page yet. */
export const answerWorker = () => navigator.serviceWorker.addEventListener('message', answer)

const attachFramedPage = (framed: Window) => pages.get(framed.frameElement as HTMLIFrameElement)?.attach(framed)

export const registerFramedPage = (page: FramedPage) => {
  if (!('attachFramedPage' in window)) {
    Object.assign(window, {attachFramedPage})
    blockTopNavigation()
  }
  pages.set(page.frame, page)
  return () => void pages.delete(page.frame)
}

const LONGEST_WAIT = 3000

/** On the very first visit the worker starts beside the application. */
export const whenWorkerAnswers = () =>
  new Promise<void>(resolve => {
    const worker = navigator.serviceWorker
    if (!worker || worker.controller) return resolve()
    worker.addEventListener('controllerchange', () => resolve(), {once: true})
    setTimeout(resolve, LONGEST_WAIT)
  })
