import {cacheApplicationOnce, findPartOfApp, openApplication, CACHE_NAME} from './offline-start'
import {answerStoredFile, isStoredFile, ROOT} from './stored-files'
import {fetchOutdatedIfOffline, isOpenedByApp, loadInFrame} from './web-pages'
import {worker} from './worker'

/** Not all browsers have `addRoutes`. */
interface InstallEvent extends ExtendableEvent {
  addRoutes?: (routes: object[]) => Promise<void> | undefined
}

worker.addEventListener('install', (event: InstallEvent) => {
  // With static routes, browsers can read cached files and fetch all other files without starting this worker first.
  const handledHere = {
    or: [
      {urlPattern: {pathname: `${ROOT}*`}},
      {requestDestination: 'iframe'},
      {requestDestination: 'script'},
      {requestDestination: 'style'},
      {requestMode: 'navigate'},
    ],
  }
  const routes = [
    {condition: {urlPattern: {pathname: '/assets/pdfjs-*/*'}}, source: 'fetch-event'},
    {condition: {urlPattern: {pathname: '/(_expo|assets)/*'}}, source: {cacheName: CACHE_NAME}},
    {condition: {not: handledHere}, source: 'network'},
  ]
  event.addRoutes?.(routes)?.catch(() => undefined)
  void worker.skipWaiting()
})

worker.addEventListener('activate', event => event.waitUntil(worker.clients.claim()))

worker.addEventListener('message', event => {
  if (event.data === 'claim') event.waitUntil(worker.clients.claim())
  if (event.data === 'keep application') event.waitUntil(cacheApplicationOnce().catch(() => undefined))
})

/** Returns the response, or undefined if the browser should load the file without this worker. */
function respond(event: FetchEvent) {
  const {request, clientId} = event
  const {origin, pathname} = new URL(request.url)
  if (origin !== worker.location.origin) return undefined
  if (request.destination === 'iframe') return loadInFrame(event)
  if (isStoredFile(pathname)) return answerStoredFile(request)
  if (request.mode === 'navigate') {
    // The origin may have other pages, such as the articles of the newspaper's website.
    const isStartPage = ['/', '/index.html'].includes(pathname)
    return isStartPage ? openApplication(request) : undefined
  }
  if (/^\/(_expo|assets)\//.test(pathname)) return findPartOfApp(request)
  const isScriptOrStyle = /^(script|style)$/.test(request.destination)
  return isScriptOrStyle && isOpenedByApp(clientId) ? fetchOutdatedIfOffline(request) : undefined
}

worker.addEventListener('fetch', event => {
  const response = respond(event)
  if (response) event.respondWith(response)
})
