import {afterAll, afterEach, beforeAll, expect, test} from 'vitest'

import {waitUntilPersisted, startApplication} from './application'

let app: Awaited<ReturnType<typeof startApplication>>
let reader: Awaited<ReturnType<typeof app.reader>>

beforeAll(async () => void (app = await startApplication()))
afterAll(() => app.stop())
afterEach(async () => {
  await app.faults([])
  await reader.context.close()
})

/** Returns today's log file, which users can send to support. */
const readLog = () =>
  reader.page.evaluate(async () => {
    const now = new Date()
    const day = [now.getFullYear(), now.getMonth() + 1, now.getDate()].join('-')
    return (await fetch(`/stored-files/documents/logsv4/log-${day}.csv`)).text()
  })

const expectInLog = (line: string) => expect.poll(readLog, {timeout: 10_000}).toContain(line)

async function start(look?: Parameters<typeof app.reader>[0], prepare?: () => void) {
  reader = await app.reader(look)
  if (prepare) await reader.context.addInitScript(prepare)
  await reader.open()
  await app.passFirstStart(reader.page)
}

test('the app starts with its default settings if the remote configuration is invalid', async () => {
  await app.faults([{path: '/remote-config', body: '<html>', times: 0}])
  await start()
  await expectInLog('Remote config - Error occurred while fetching')
})

test('the app starts even if the log server rejects log entries', async () => {
  const appLogConfig = {version: '1.0.0', transporter: 'httpPost', logLevels: [], httpPost: {host: `${app.url}no-logs-here`}}
  await app.remoteConfiguration({appLogConfig: JSON.stringify(appLogConfig)})
  await start()
  await expectInLog('Failed to send log entries to the log server')
})

/** Changes stored data while the app is closed, so that the app can't overwrite the change. */
async function changeStored(change: () => Promise<void>) {
  await reader.page.goto(`${app.url}sandbox/`)
  await reader.page.evaluate(change)
  await reader.open()
}

test('the app starts with its initial state if the stored state is corrupt', async () => {
  await start()
  await waitUntilPersisted(reader.page)
  await changeStored(async () => {
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents')
    const folder = await documents.getDirectoryHandle('persistStore')
    const writable = await (await folder.getFileHandle('persist-persisted')).createWritable()
    await writable.write('{"half')
    await writable.close()
  })
  await reader.page.getByRole('button', {name: 'Continue'}).waitFor()
  await expectInLog('The stored state is unreadable')
})

test('covers are downloaded again after their files were deleted', async () => {
  await start({size: 'tablet'})
  const {page} = reader
  const seeCovers = async () => {
    await page.getByRole('tab', {name: 'Newspaper'}).click()
    await page.locator('img[src*="/thumbs/"]').first().waitFor()
  }
  await seeCovers()
  await waitUntilPersisted(page)
  await changeStored(async () => {
    const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle('documents')
    await (await documents.getDirectoryHandle('data')).removeEntry('thumbs', {recursive: true})
  })
  await seeCovers()
})

test("the kiosk opens even if the browser can't store any data", async () => {
  await start({size: 'tablet'}, () => {
    const {put} = IDBObjectStore.prototype
    IDBObjectStore.prototype.put = function (...values) {
      const request = put.apply(this, values)
      Object.defineProperty(this.transaction, 'error', {value: new DOMException('No room', 'QuotaExceededError')})
      this.transaction.abort()
      return request
    }
  })
  await reader.page.getByRole('tab', {name: 'Newspaper'}).click()
  await reader.page.getByText('Recent editions').waitFor()
  await expectInLog('database or disk is full')
})
