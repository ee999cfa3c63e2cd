// Answers addresses below /stored-files/ from the origin private file system, so that stored pages
// find their scripts and styles by relative links, and images and players can show stored files.
// It also keeps the application itself, so that it starts without a connection.
// In framed pages of this origin it also puts a line in front that hands them to their page view (src/platform/page-view).
const ROOT = '/stored-files/'
const APPLICATION = 'application'

const TYPES = {
  css: 'text/css; charset=utf-8',
  csv: 'text/csv; charset=utf-8',
  gif: 'image/gif',
  htm: 'text/html; charset=utf-8',
  html: 'text/html; charset=utf-8',
  ico: 'image/x-icon',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  m4a: 'audio/mp4',
  map: 'application/json; charset=utf-8',
  mjs: 'text/javascript; charset=utf-8',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  otf: 'font/otf',
  pdf: 'application/pdf',
  png: 'image/png',
  svg: 'image/svg+xml',
  ttf: 'font/ttf',
  txt: 'text/plain; charset=utf-8',
  wasm: 'application/wasm',
  webm: 'video/webm',
  webp: 'image/webp',
  woff: 'font/woff',
  woff2: 'font/woff2',
  xml: 'application/xml; charset=utf-8',
}

self.addEventListener('install', event => {
  // Kept parts of the application come straight from the cache, everything else from the network, without waking this worker.
  const ours = {or: [{urlPattern: {pathname: `${ROOT}*`}}, {requestDestination: 'iframe'}, {requestMode: 'navigate'}]}
  const routes = [
    {condition: {urlPattern: {pathname: '/(_expo|assets)/*'}}, source: {cacheName: APPLICATION}},
    {condition: {not: ours}, source: 'network'},
  ]
  event.addRoutes?.(routes)?.catch?.(() => undefined)
  self.skipWaiting()
})
self.addEventListener('activate', event => event.waitUntil(self.clients.claim()))
self.addEventListener('message', event => {
  if (event.data === 'claim') event.waitUntil(self.clients.claim())
  if (event.data === 'keep application') event.waitUntil(keepApplication().catch(() => undefined))
})

/** Keeps the whole application, so that it starts without a connection; parts of earlier versions go. */
async function keepApplication() {
  const reply = await fetch('/application-files.json', {cache: 'no-store'})
  if (!reply.ok) return
  const wanted = new Set(await reply.json())
  const cache = await caches.open(APPLICATION)
  const kept = new Set((await cache.keys()).map(({url}) => new URL(url).pathname))
  await Promise.all([...wanted].filter(path => !kept.has(path)).map(path => cache.add(path)))
  await cache.add(new Request('/', {cache: 'no-store'}))
  await Promise.all([...kept].filter(path => path !== '/' && !wanted.has(path)).map(path => cache.delete(path)))
}

const openApplication = request => fetch(request).catch(async () => (await caches.match('/')) ?? Response.error())

const findFile = async pathname => {
  const names = pathname.slice(ROOT.length).split('/').filter(Boolean).map(decodeURIComponent)
  let folder = await navigator.storage.getDirectory()
  for (const name of names.slice(0, -1)) folder = await folder.getDirectoryHandle(name)
  return (await folder.getFileHandle(names.at(-1))).getFile()
}

const typeOf = name => TYPES[name.slice(name.lastIndexOf('.') + 1).toLowerCase()] ?? 'application/octet-stream'

const answer = (file, range) => {
  const headers = {'Content-Type': typeOf(file.name), 'Accept-Ranges': 'bytes', 'Cache-Control': 'no-cache'}
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? []
  if (!from && !to) return new Response(file, {headers: {...headers, 'Content-Length': file.size}})
  const start = from ? Number(from) : Math.max(0, file.size - Number(to))
  const end = from && to ? Math.min(Number(to), file.size - 1) : file.size - 1
  if (start > end) return new Response(null, {status: 416, headers: {'Content-Range': `bytes */${file.size}`}})
  return new Response(file.slice(start, end + 1), {
    status: 206,
    headers: {...headers, 'Content-Length': end - start + 1, 'Content-Range': `bytes ${start}-${end}/${file.size}`},
  })
}

const askFor = (client, framedPage) =>
  new Promise((resolve, reject) => {
    const {port1, port2} = new MessageChannel()
    port1.onmessage = ({data}) => (data ? resolve(data) : reject())
    client.postMessage({framedPage}, [port2])
    setTimeout(reject, 2000)
  })

/** What the application says about a framed page; nothing where it isn't one of its page views. */
const findView = async ({url, referrer}) => {
  const windows = await self.clients.matchAll({type: 'window', includeUncontrolled: true})
  const answers = windows.filter(({frameType}) => frameType === 'top-level').map(client => askFor(client, {url, referrer}))
  return Promise.any(answers).catch(() => undefined)
}

// A browser keeps its own user agent, so the page view's goes under another name.
const fetchPage = (request, view) => {
  if (!(view?.userAgent || view?.headers) || request.method !== 'GET') return fetch(request)
  const {url, referrer, cache} = request
  const headers = new Headers(request.headers)
  if (view.userAgent) headers.set('X-User-Agent', view.userAgent)
  for (const [name, value] of Object.entries(view.headers ?? {})) headers.set(name, value)
  return fetch(url, {headers, referrer, cache, credentials: 'same-origin', redirect: 'manual'})
}

const FIRST_LINE = '<script>parent.attachFramedPage?.(window)</script>'

const putInFront = async response => {
  const headers = new Headers(response.headers)
  if (!headers.get('content-type')?.includes('html')) return response
  for (const name of ['content-length', 'content-encoding', 'accept-ranges']) headers.delete(name)
  const page = (await response.text()).replace(/^\s*(<!doctype[^>]*>)?/i, start => start + FIRST_LINE)
  return new Response(page, {status: response.status, statusText: response.statusText, headers})
}

const answerStored = ({url, headers}) =>
  findFile(new URL(url).pathname).then(
    file => answer(file, headers.get('range')),
    () => new Response('No such file', {status: 404}),
  )

self.addEventListener('fetch', event => {
  const {request} = event
  const {origin, pathname} = new URL(request.url)
  if (origin !== self.location.origin) return
  const isStored = pathname.startsWith(ROOT)
  const isFrame = request.destination === 'iframe'
  if (request.mode === 'navigate' && !isFrame && !isStored) return event.respondWith(openApplication(request))
  if (!isStored && !isFrame) {
    // Only browsers without routes ask here for the parts of the application.
    if (/^\/(_expo|assets)\//.test(pathname)) event.respondWith(caches.match(request).then(kept => kept ?? fetch(request)))
    return
  }
  const respond = async () => {
    const view = isFrame && (await findView(request))
    const response = await (isStored ? answerStored(request) : fetchPage(request, view))
    return view ? putInFront(response) : response
  }
  event.respondWith(respond())
})
