// Answers addresses below /stored-files/ from the origin private file system, so that stored pages
// find their scripts and styles by relative links, and images and players can show stored files.
// In framed pages of this origin it also puts the script in front that the application names (src/platform/page-scripts.ts).
const ROOT = '/stored-files/'
const SCRIPT = 'page-script'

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
  const ours = {or: [{urlPattern: {pathname: `${ROOT}*`}}, {requestDestination: 'iframe'}]}
  event.addRoutes?.({condition: {not: ours}, source: 'network'})?.catch?.(() => undefined)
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

const scriptOf = address => (address.startsWith(self.location.origin) ? new URL(address).searchParams.get(SCRIPT) : null)

/** A page opened from one with a script gets the same: its own address names it from then on. */
const inheritScript = ({url, referrer, method}) => {
  const inherited = method === 'GET' && !scriptOf(url) && scriptOf(referrer)
  if (!inherited) return undefined
  const address = new URL(url)
  address.searchParams.set(SCRIPT, inherited)
  return Response.redirect(address)
}

const askFor = (client, pageScript) =>
  new Promise(resolve => {
    const {port1, port2} = new MessageChannel()
    port1.onmessage = ({data}) => resolve(data)
    client.postMessage({pageScript}, [port2])
    setTimeout(resolve, 2000)
  })

const findScript = async id => {
  if (!id) return undefined
  const windows = await self.clients.matchAll({type: 'window', includeUncontrolled: true})
  const answers = windows.filter(({frameType}) => frameType === 'top-level').map(client => askFor(client, id))
  return Promise.any(answers.map(async answer => (await answer) ?? Promise.reject())).catch(() => undefined)
}

const putInFront = async (response, script) => {
  const headers = new Headers(response.headers)
  if (!headers.get('content-type')?.includes('html')) return response
  for (const name of ['content-length', 'content-encoding', 'accept-ranges']) headers.delete(name)
  const element = `<script>${script.replaceAll('</script', '<\\/script')}</script>`
  const page = (await response.text()).replace(/^\s*(<!doctype[^>]*>)?/i, start => start + element)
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
  if (!isStored && !isFrame) return
  const respond = async () => {
    const id = isFrame && scriptOf(request.url)
    const [response, script] = await Promise.all([isStored ? answerStored(request) : fetch(request), findScript(id)])
    return script ? putInFront(response, script) : response
  }
  event.respondWith((isFrame && inheritScript(request)) || respond())
})
