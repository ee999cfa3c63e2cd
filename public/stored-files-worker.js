// Answers addresses below /stored-files/ from the origin private file system, so that stored pages
// find their scripts and styles by relative links, and images and players can show stored files.
const ROOT = '/stored-files/'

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
  // Everything else goes to the network without waking this worker.
  event.addRoutes?.({condition: {not: {urlPattern: {pathname: `${ROOT}*`}}}, source: 'network'})?.catch?.(() => undefined)
  self.skipWaiting()
})
self.addEventListener('activate', event => event.waitUntil(self.clients.claim()))
self.addEventListener('message', event => event.data === 'claim' && event.waitUntil(self.clients.claim()))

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

self.addEventListener('fetch', event => {
  const {origin, pathname} = new URL(event.request.url)
  if (origin !== self.location.origin || !pathname.startsWith(ROOT)) return
  event.respondWith(
    findFile(pathname).then(
      file => answer(file, event.request.headers.get('range')),
      () => new Response('No such file', {status: 404}),
    ),
  )
})
