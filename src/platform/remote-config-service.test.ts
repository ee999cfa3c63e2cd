import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'

import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

const requestedPaths: string[] = []
let values: unknown
let delay = 0
const server = createServer((request, response) => {
  requestedPaths.push(request.url!)
  setTimeout(() => response.end(JSON.stringify(values)), delay)
})

/** Simulates a restart. Stored values persist. */
const startApp = async () => {
  vi.resetModules()
  const {keyValueStore} = await import('./key-value-store')
  for (const [key, value] of stored) await keyValueStore.setItem(key, value)
  const {remoteConfigSdk} = await import('./remote-config-service')
  const {appAnalytics} = await import('./app-analytics')
  const stopApp = async () => {
    for (const key of await keyValueStore.getAllKeys()) stored.set(key, (await keyValueStore.getItem(key))!)
  }
  return {service: remoteConfigSdk, appAnalytics, stopApp}
}
const stored = new Map<string, string>()

beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  vi.stubEnv('API_ENDPOINT', `http://127.0.0.1:${(server.address() as AddressInfo).port}/zkm-zkq/`)
})
afterAll(() => void server.close())
beforeEach(() => {
  requestedPaths.length = 0
  delay = 0
  stored.clear()
})

test('uses fetched configuration values only after they have been activated', async () => {
  values = {VERSION: '7', broken: 1}
  const {service, stopApp} = await startApp()
  await service.setDefaults({VERSION: 'DEFAULT', topics: '[]'})
  await service.fetch()
  expect(service.getValue('VERSION')).toEqual({text: 'DEFAULT', source: 'default'})
  expect(await service.activate()).toBe(true)
  expect(await service.activate()).toBe(false)
  expect(service.getAll()).toEqual({VERSION: {text: '7', source: 'remote'}, topics: {text: '[]', source: 'default'}})
  expect(service.getValue('other')).toEqual({text: '', source: 'static'})

  await stopApp()
  const restartedApp = await startApp()
  await restartedApp.service.setDefaults({VERSION: 'DEFAULT'})
  expect(restartedApp.service.getValue('VERSION')).toEqual({text: '7', source: 'remote'})
  await restartedApp.service.fetch()
  expect(requestedPaths).toEqual(['/remote-config?environment=PROD'])
})

test('fetches the remote configuration again only after the minimum interval, or if the environment has changed', async () => {
  values = {}
  const {service, appAnalytics} = await startApp()
  await service.fetch()
  await service.fetch()
  await service.fetch(0)
  await appAnalytics.setUserProperty('remoteConfigEnvironment', 'UAT')
  await service.fetch()
  vi.setSystemTime('2001-01-01')
  await service.fetch()
  vi.useRealTimers()
  expect(requestedPaths.map(url => url.split('=')[1])).toEqual(['PROD', 'PROD', 'UAT', 'UAT'])
})

test('keeps the active configuration values if a fetch times out or returns invalid data', async () => {
  const {service} = await startApp()
  values = ['no record']
  await expect(service.fetch()).rejects.toThrow('not a JSON object')
  values = {VERSION: '8'}
  delay = 200
  await service.setSettings({fetchTimeMillis: 20})
  await expect(service.fetch()).rejects.toThrow()
  expect(service.lastFetchStatus).toBe('failure')
  expect(await service.activate()).toBe(false)
})
