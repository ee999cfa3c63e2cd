import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {getConnectionType} from '#/core/device/connection-info'
import {provide} from '#/core/extension-points'
import {type StateStore, Store} from '#/core/store/store'
import {files} from '#/platform/files'
import {mail} from '#/platform/mail'

import {FileLog} from './file-log'
import {getLogFilePath, LOG_FOLDER} from './log-folder'

const day = (text: string) => vi.setSystemTime(new Date(text))
const read = (name: string) => vi.waitFor(() => files.readText(getLogFilePath(name)))

beforeEach(async () => {
  vi.useFakeTimers({toFake: ['Date']})
  day('2025-01-05T09:05:03.042')
  provide(getConnectionType, () => 'wifi').register()
  await files.deletePath(LOG_FOLDER)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('writes log lines in the order of the calls, without secrets', async () => {
  FileLog.info('StartApp')
  FileLog.log('opened https://a.b/c?sig=1', {page: 'http://a.b/#token=2', accessToken: 'abc', connectivityStatus: 'mine'})
  FileLog.error('failed; badly', undefined, new TypeError('no x:///y?z=3'))
  const lines = (await read('log-2025-1-5.csv')).split('\n')
  const time = expect.stringMatching(/^05\/01\/2025 09:05:03:0420 (Z|[+-]\d\d:\d\d)$/)
  expect(lines.map(line => line.split(';'))).toEqual([
    ['INFO', time, 'StartApp', '{"connectivityStatus":"wifi"}', ''],
    ['LOG', time, 'opened https://a.b/c', '{"page":"http://a.b/","accessToken":"***","connectivityStatus":"wifi"}', ''],
    ['ERROR', time, 'failed', ' badly', '{"connectivityStatus":"wifi"}', 'TypeError: no x:///y'],
    [''],
  ])
})

test('deletes log files older than five days', async () => {
  await files.makeFolder(LOG_FOLDER)
  const kept = ['log-2025-1-1.csv', 'log-2025-1-4.csv']
  for (const name of [...kept, 'log-2024-12-31.csv', 'state.json']) await files.writeText(getLogFilePath(name), '')
  FileLog.removeOldLogs()
  expect(await read('log-2025-1-5.csv')).toMatch(/Clean up: old log files time \d+ms/)
  expect((await files.list(LOG_FOLDER)).sort()).toEqual([...kept, 'log-2025-1-5.csv'])
})

test('replaces the content of the log file with a single line', async () => {
  FileLog.info('one')
  await read('log-2025-1-5.csv')
  await FileLog.cleanLogFile()
  expect(await read('log-2025-1-5.csv')).toMatch(/^INFO;[^;]+;Clean;;\n$/)
})

test('removes secrets from the state that is attached to a support e-mail', async () => {
  const state = {
    userInfo: {name: 'Ann', tokenCache: {a: 'T1'}},
    cardList: {allCredentials: ['C1']},
    devSettings: {fcmToken: 'F1'},
  }
  Store.init({getState: () => state} as unknown as StateStore, {flush: async () => undefined})
  const compose = vi.spyOn(mail, 'compose')
  FileLog.info('line')
  await read('log-2025-1-5.csv')
  await FileLog.sendDebugEmail()
  const names = ['folders.txt', 'log-2025-1-5.csv', 'state.json']
  expect(compose.mock.calls[0]![0].attachments!.sort()).toEqual(names.map(getLogFilePath))
  const text = await read('state.json')
  expect(text).toContain('Ann')
  expect(text).not.toMatch(/T1|C1|F1/)
})

test('opens the support e-mail with the existing log files if the storage is full', async () => {
  const compose = vi.spyOn(mail, 'compose')
  FileLog.info('line')
  await read('log-2025-1-5.csv')
  vi.spyOn(files, 'writeText').mockRejectedValue(new Error('No space left on device'))
  await expect(FileLog.sendDebugEmail()).rejects.toThrow('No space')
  expect(compose).toHaveBeenCalledWith(expect.objectContaining({attachments: [getLogFilePath('log-2025-1-5.csv')]}))
})
