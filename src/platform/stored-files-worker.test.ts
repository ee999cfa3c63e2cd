import {createHash} from 'node:crypto'
import {readFileSync} from 'node:fs'
import {beforeEach, expect, test, vi} from 'vitest'

const CUT = 0
const NEVER = -1

type Answer = {status?: number; type?: string; body?: string}
type Options = {cache?: RequestCache; integrity?: string}
type WorkerEvent = {data?: string; request?: object; waitUntil?: (work: Promise<void>) => void; respondWith?: typeof takeReply}

const origin = 'https://news.test'
const script = readFileSync('public/stored-files-worker.js', 'utf8')
const listeners = new Map<string, (event: WorkerEvent) => void>()
const cache = new Map<string, Response>()
const server = new Map<string, Answer>()
/** What the browser remembers by itself: scripts, for as long as it likes. */
const remembered = new Map<string, Answer>()
let windows: string[]
let reply: Promise<Response>
const takeReply = (response: Promise<Response>) => void (reply = response)

const pathOf = (request: string | {url: string}) => (typeof request === 'string' ? request : new URL(request.url).pathname)
const store = {
  match: async (request: string | {url: string}) => cache.get(pathOf(request))?.clone(),
  put: async (path: string, response: Response) => void cache.set(path, response),
  keys: async () => [...cache.keys()].map(path => ({url: origin + path})),
  delete: async ({url}: {url: string}) => cache.delete(new URL(url).pathname),
}

const digestOf = (body: string) => `sha256-${createHash('sha256').update(body).digest('base64')}`

async function fetchFromServer(request: string | {url: string}, {cache: way = 'default', integrity}: Options = {}) {
  const path = pathOf(request)
  const answer = (way === 'default' && remembered.get(path)) || (server.get(path) ?? {})
  const {status = 404, type = 'text/javascript', body = path} = answer
  if (status === NEVER) return new Promise<Response>(() => {})
  if (status === CUT) throw new TypeError('Failed to fetch')
  if (status === 200 && path.endsWith('.js')) remembered.set(path, answer)
  if (integrity && integrity !== digestOf(body)) throw new TypeError('Failed to fetch')
  return new Response(body, {status, headers: {'content-type': type}})
}

const pageOf = (version: number) => {
  const path = `/_expo/start-${version}.js`
  return `<script src="${path}" integrity="${digestOf(path)}" defer></script>`
}
const partsOf = (version: number) => [
  `/_expo/start-${version}.js`,
  `/_expo/kiosk-${version}.js`,
  '/assets/sign.png',
  `/assets/pdfjs-${version}/wasm/decoder.wasm`,
]

/** Each file holds its own path. */
const listOf = (version: number) => JSON.stringify(partsOf(version).map(path => ({path, integrity: digestOf(path)})))

function deploy(version: number, faults: Record<string, Answer> = {}) {
  server.clear()
  // Names that it doesn't know are plain text to many a server.
  const types: Record<string, string> = {png: 'image/png', wasm: 'text/plain'}
  for (const path of partsOf(version)) server.set(path, {status: 200, type: types[path.split('.')[1]!]})
  server.set('/', {status: 200, type: 'text/html', body: pageOf(version)})
  server.set('/application-files.json', {status: 200, type: 'application/json', body: listOf(version)})
  for (const [path, fault] of Object.entries(faults)) server.set(path, {...server.get(path), ...fault})
}

async function keep() {
  let work = Promise.resolve()
  listeners.get('message')!({data: 'keep application', waitUntil: keeping => void (work = keeping)})
  await work
}

async function ask(path: string, mode?: string) {
  listeners.get('fetch')!({request: {url: origin + path, mode}, respondWith: takeReply})
  return (await reply).text()
}

const openApplication = () => ask('/', 'navigate')

const keptParts = () => [...cache.keys()].filter(path => path.startsWith('/_expo')).toSorted()

beforeEach(async () => {
  cache.clear()
  remembered.clear()
  windows = ['top-level', 'nested']
  const self = {
    addEventListener: (name: string, listener: (event: WorkerEvent) => void) => listeners.set(name, listener),
    clients: {matchAll: async () => windows.map(frameType => ({frameType}))},
    location: {origin},
  }
  const caches = {open: async () => store, match: store.match}
  new Function('self', 'caches', 'fetch', script)(self, caches, fetchFromServer)
  deploy(1)
  await keep()
})

test.each<[string, Record<string, Answer>]>([
  ['a page comes in place of a part', {'/_expo/kiosk-2.js': {type: 'text/html'}}],
  ['a part is missing', {'/_expo/kiosk-2.js': {status: 404}}],
  ['half a part comes', {'/_expo/kiosk-2.js': {body: '/_expo'}}],
  ['the connection ends', {'/_expo/start-2.js': {status: CUT}}],
  ['the list is still the old one', {'/application-files.json': {body: listOf(1)}}],
  ['the page is still the old one', {'/': {body: pageOf(1)}}],
  ['a maintenance page comes', {'/': {body: 'Back in a moment'}}],
])('when %s, the version that was kept still starts; the next try brings the new one', async (_case, faults) => {
  deploy(2, faults)
  await keep()
  server.set('/', {status: 503})
  expect(await openApplication()).toBe(pageOf(1))
  expect(keptParts()).toEqual(expect.arrayContaining(['/_expo/kiosk-1.js', '/_expo/start-1.js']))

  deploy(2)
  await keep()
  server.set('/', {status: CUT})
  expect(await openApplication()).toBe(pageOf(2))
})

test.each<[string, Record<string, Answer>]>([
  ['the first script of a new version is missing', {'/_expo/start-2.js': {status: 404}}],
  ['a page comes in place of it', {'/_expo/start-2.js': {type: 'text/html'}}],
  ['half of it comes', {'/_expo/start-2.js': {body: '/_expo'}}],
  ['the server knows no page', {'/': {status: 404}}],
  ['a maintenance page comes', {'/': {body: 'Back in a moment'}}],
])('while %s, the kept version starts', async (_case, faults) => {
  deploy(2, faults)
  expect(await openApplication()).toBe(pageOf(1))
  deploy(2)
  expect(await openApplication()).toBe(pageOf(2))
})

test('parts of earlier versions stay as long as a window may ask for them', async () => {
  windows.push('top-level')
  for (const version of [2, 3]) {
    deploy(version)
    await keep()
  }
  expect(keptParts()).toHaveLength(6)
  windows.pop()
  deploy(4)
  await keep()
  expect(keptParts()).toEqual([3, 4].flatMap(version => partsOf(version).slice(0, 2)).toSorted())
})

test('a font that a printed page has needed is there without a connection, as long as its version of pdf.js', async () => {
  const font = '/assets/pdfjs-1/standard_fonts/symbols.pfb'
  server.set(font, {status: 200, type: 'application/octet-stream'})
  await ask(font)
  server.set(font, {status: CUT})
  await keep()
  expect(await ask(font)).toBe(font)
  for (const version of [2, 3]) {
    deploy(version)
    await keep()
  }
  expect([...cache.keys()].filter(path => path.includes('pdfjs-1'))).toEqual([])
})

test('neither a page nor half a script stands for a script that isn’t kept yet', async () => {
  const script = '/_expo/kiosk-2.js'
  deploy(2, {[script]: {type: 'text/html'}})
  await expect(ask(script)).rejects.toThrow('No right answer')
  deploy(2, {[script]: {body: '/_expo'}})
  expect(await ask(script)).toBe('/_expo')
  deploy(2)
  expect(await ask(script)).toBe(script)
})

test.each([
  ['without a list', undefined],
  ['with a list of names', JSON.stringify(partsOf(1))],
])('what an earlier worker kept wrongly, %s, is fetched again', async (_case, list) => {
  cache.delete('/application-files.json')
  if (list) cache.set('/application-files.json', new Response(list))
  cache.set('/_expo/kiosk-1.js', new Response('/_expo'))
  await keep()
  expect(await cache.get('/_expo/kiosk-1.js')!.text()).toBe('/_expo/kiosk-1.js')
})

test('a server that has no answer in time doesn’t hold up the start', async () => {
  vi.useFakeTimers()
  server.set('/', {status: NEVER})
  const opening = openApplication()
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  expect(await opening).toBe(pageOf(1))
})
