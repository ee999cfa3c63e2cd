import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'

import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

const asked: string[] = []
let values: unknown
let delay = 0
const server = createServer((request, response) => {
  asked.push(request.url!)
  setTimeout(() => response.end(JSON.stringify(values)), delay)
})

/** Simulates a restart. Stored values persist. */
const start = async () => {
  vi.resetModules()
  const {keyValueStore} = await import('./key-value-store')
  for (const [key, value] of stored) await keyValueStore.setItem(key, value)
  const {remoteConfigService} = await import('./remote-config-service')
  const {appAnalytics} = await import('./app-analytics')
  const stop = async () => {
    for (const key of await keyValueStore.getAllKeys()) stored.set(key, (await keyValueStore.getItem(key))!)
  }
  return {service: remoteConfigService, appAnalytics, stop}
}
const stored = new Map<string, string>()

beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  vi.stubEnv('API_ENDPOINT', `http://127.0.0.1:${(server.address() as AddressInfo).port}/zkm-zkq/`)
})
afterAll(() => void server.close())
beforeEach(() => {
  asked.length = 0
  delay = 0
  stored.clear()
})

test('uses fetched configuration values only after they have been activated', async () => {
  values = {VERSION: '7', broken: 1}
  const {service, stop} = await start()
  await service.setDefaults({VERSION: 'DEFAULT', topics: '[]'})
  await service.fetch()
  expect(service.getValue('VERSION')).toEqual({text: 'DEFAULT', source: 'default'})
  expect(await service.activate()).toBe(true)
  expect(await service.activate()).toBe(false)
  expect(service.getAll()).toEqual({VERSION: {text: '7', source: 'remote'}, topics: {text: '[]', source: 'default'}})
  expect(service.getValue('other')).toEqual({text: '', source: 'static'})

  await stop()
  const next = await start()
  await next.service.setDefaults({VERSION: 'DEFAULT'})
  expect(next.service.getValue('VERSION')).toEqual({text: '7', source: 'remote'})
  await next.service.fetch()
  expect(asked).toEqual(['/remote-config?environment=PROD'])
})

test('fetches the remote configuration again only after the minimum interval, or if the environment has changed', async () => {
  values = {}
  const {service, appAnalytics} = await start()
  await service.fetch()
  await service.fetch()
  await service.fetch(0)
  await appAnalytics.setUserProperty('remoteConfigEnvironment', 'UAT')
  await service.fetch()
  vi.setSystemTime('2001-01-01')
  await service.fetch()
  vi.useRealTimers()
  expect(asked.map(url => url.split('=')[1])).toEqual(['PROD', 'PROD', 'UAT', 'UAT'])
})

test('keeps the active configuration values if a fetch times out or returns invalid data', async () => {
  const {service} = await start()
  values = ['no record']
  await expect(service.fetch()).rejects.toThrow('not a JSON object')
  values = {VERSION: '8'}
  delay = 200
  await service.setSettings({fetchTimeMillis: 20})
  await expect(service.fetch()).rejects.toThrow()
  expect(service.lastFetchStatus).toBe('failure')
  expect(await service.activate()).toBe(false)
})
