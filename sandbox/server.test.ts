import {mkdtemp, writeFile} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import path from 'node:path'
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {type Sandbox, startSandbox} from './server'

let sandbox: Sandbox
const at = (address: string) => sandbox.url + address
const putFaults = (faults: unknown) => fetch(at('sandbox/faults'), {method: 'PUT', body: JSON.stringify(faults)})
const requests = async () => (await fetch(at('sandbox/requests'))).json()

beforeAll(async () => {
  const dist = await mkdtemp(path.join(tmpdir(), 'dist-'))
  await writeFile(path.join(dist, 'index.html'), 'the application')
  await writeFile(path.join(dist, 'worker.js'), 'self')
  sandbox = await startSandbox({dist})
})
beforeEach(async () => {
  await putFaults([])
  await fetch(at('sandbox/requests'), {method: 'DELETE'})
})
afterAll(() => sandbox.close())

test('a single origin serves the app, its screens and the backend', async () => {
  expect(await (await fetch(at(''))).text()).toBe('the application')
  expect(await (await fetch(at('some/screen?applink=x'))).text()).toBe('the application')
  expect((await fetch(at('worker.js'))).headers.get('service-worker-allowed')).toBe('/')
  expect((await fetch(at('missing.js'))).status).toBe(404)
  expect((await fetch(at('..%2f..%2fetc/passwd.txt'))).status).toBe(404)
  expect((await fetch(at('connectivity'))).status).toBe(204)
  expect((await fetch(at('zkm-zkq/Unknown'))).status).toBe(404)
})

test.each([
  ['http://localhost:8081', true],
  ['https://elsewhere.test', false],
  ['null', false],
])('CORS requests from the origin %s are allowed: %s', async (origin, isAllowed) => {
  const {headers} = await fetch(at('sandbox/faults'), {method: 'OPTIONS', headers: {origin}})
  expect(headers.has('access-control-allow-origin')).toBe(isAllowed)
})

test('behind an HTTPS proxy, the publisher sends HTTPS addresses', async () => {
  const findHome = async (headers: Record<string, string>) => {
    const {externalWebContentModules} = await (await fetch(at('remote-config'), {headers})).json()
    return JSON.parse(externalWebContentModules)[0].environments[0].homeUrl
  }
  expect(await findHome({})).toBe(at('site/'))
  expect(await findHome({'x-forwarded-proto': 'https'})).toBe(at('site/').replace('http:', 'https:'))
})

test('requests are recorded with their body and response', async () => {
  await fetch(at('connectivity?a=1'), {headers: {'x-api-key': 'k'}})
  await fetch(at('connectivity'), {method: 'POST', body: '{"UserId":1}'})
  expect(await requests()).toMatchObject([
    {method: 'GET', path: '/connectivity', query: {a: '1'}, headers: {'x-api-key': 'k'}, status: 204},
    {method: 'POST', path: '/connectivity', body: {UserId: 1}, status: 405},
  ])
})

test('a simulated error is returned for as many requests as specified in `times`', async () => {
  await putFaults([{path: 'connect', status: 503, body: {detail: 'E5'}, times: 2}])
  const statuses = []
  for (let n = 0; n < 3; n++) statuses.push((await fetch(at('connectivity'))).status)
  expect(statuses).toEqual([503, 503, 204])

  await putFaults([{path: '/connectivity', headers: {'x-checked': 'no'}, times: 0}])
  for (let n = 0; n < 2; n++) {
    const reply = await fetch(at('connectivity'))
    expect([reply.status, reply.headers.get('x-checked')]).toEqual([204, 'no'])
  }
  await putFaults([{path: '/', delayMs: 10}])
  expect(await (await fetch(at(''))).text()).toBe('the application')
  await putFaults([{path: '/connectivity', status: 0}])
  await expect(fetch(at('connectivity'))).rejects.toThrow()
  expect((await putFaults([{status: 500}])).status).toBe(400)
})

test('the remote configuration contains a JSON string for every key except the version', async () => {
  const {VERSION, ...texts} = await (await fetch(at('remote-config?environment=UAT'))).json()
  expect(VERSION).toBe('sandbox-uat')
  const modules = JSON.parse(texts.externalWebContentModules)
  expect(modules.map((module: {key: string}) => module.key)).toEqual(['liveNews', 'latest', 'podcast', 'search', 'puzzles'])
  expect(modules[1].environments[0].homeUrl).toBe(at('site/latest/'))
  expect((await fetch(at('remote-config?environment=MOON'))).status).toBe(400)
})

test('analytics events and logs are recorded', async () => {
  const send = (address: string, body: unknown) => fetch(at(address), {method: 'POST', body: JSON.stringify(body)})
  await send('sandbox/analytics/receivedEvent?event=APP_OPEN', {event: 'APP_OPEN', state: {}, parameters: {a: 1}})
  expect((await send('sandbox/analytics/receivedEvent?event=OTHER', {event: 'APP_OPEN'})).status).toBe(400)
  await send('sandbox/logs', [{message: 'one'}, {message: 'two'}])
  expect(await (await fetch(at('sandbox/events'))).json()).toMatchObject([{event: 'APP_OPEN', parameters: {a: 1}}])
  expect(await (await fetch(at('sandbox/logs'))).json()).toMatchObject([{message: 'one'}, {message: 'two'}])
})

test('the web site links to every article, and its search finds articles by their text', async () => {
  const linksOn = async (page: string) => (await (await fetch(at(page))).text()).match(/(?<=href="\/)site\/read\/[^"]+/g) ?? []
  const sections = ['site/', 'site/latest/', 'site/news/', 'site/sport/', 'site/culture/']
  const links = new Set((await Promise.all(sections.map(linksOn))).flat())
  expect(links.size).toBeGreaterThan(40)
  for (const link of links) expect((await fetch(at(link))).status).toBe(200)
  expect(await linksOn('site/search/?q=Lock+keeper')).toContain('site/read/slow-river')
  expect(await (await fetch(at('site/search/?q=%22%3E%3Cscript%3E'))).text()).not.toContain('"><script>')
  expect((await fetch(at('site/nowhere/'))).status).toBe(404)
})
