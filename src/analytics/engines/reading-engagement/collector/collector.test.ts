import {mkdtemp} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {keyValueStore} from '#/platform/key-value-store'
import {type Sandbox, startSandbox} from '#sandbox/server'

import {createCollector, type View} from './collector'
import {collectorDefaults, type CollectorConfig} from './collector-config'
import {createEventStore} from './event-store'
import type {Page, Period, TimeLogRecord} from './time-log.types'

const BEGIN = Date.parse('2026-05-04T10:00:00.000Z')

let sandbox: Sandbox
beforeAll(async () => void (sandbox = await startSandbox({dist: await mkdtemp(path.join(tmpdir(), 'dist-'))})))
afterAll(() => sandbox.close())

beforeEach(async () => {
  vi.useFakeTimers({toFake: ['Date'], now: BEGIN})
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  await fetch(`${sandbox.url}sandbox/engines/calls`, {method: 'DELETE'})
})

/** Returns the records that the test server has accepted. */
const received = async () =>
  ((await (await fetch(`${sandbox.url}sandbox/engines/calls`)).json()) as {values: [TimeLogRecord]}[]).map(
    ({values: [record]}) => record,
  )

const start = (settings: Partial<CollectorConfig> = {}) => {
  const collector = createCollector({
    LX_API_ENDPOINT: `${sandbox.url}reading-times`,
    AWS_KINESIS_ENDPOINT: `${sandbox.url}reading-times/stream`,
    EVENT_HEARTBEAT_COUNTER_MAX_VALUE: 0,
    ...settings,
  })
  collector.initialize({tag: 'paper'})
  return collector
}

const isReady = () => vi.waitFor(async () => expect(await keyValueStore.getItem('collector:appInstanceReference')).toBeTruthy())

const page = (pageReference: string, percentageInView?: number, ...articles: string[]) => ({
  pageReference,
  percentageInView,
  articles: articles.map(articleReference => ({articleReference})),
})

const view = (eventOrigin: string, pages?: object[], publicationReference = 'P'): View => ({
  eventType: 'elementInViewChanged',
  eventOrigin,
  eventData: {bundle: pages ? {bundleReference: 'B', publication: {publicationReference, pages}} : null},
  screenInView: 'Viewer',
  user: null,
  deviceContext: {app: {appName: 'The Quillet'}},
})

/** Reports views to the collector, each at the given second, and waits after each view until it has been processed. */
async function read(collector: ReturnType<typeof createCollector>, steps: [second: number, shown: View][]) {
  await isReady()
  for (const [second, shown] of steps) {
    vi.setSystemTime(BEGIN + second * 1000)
    collector.track(shown)
    collector.flushPendingEvents()
    await new Promise(resolve => setTimeout(resolve, 20))
  }
}

const timesOf = ({timeLog, eventData: {bundle}}: TimeLogRecord) => ({
  session: timeLog,
  bundle: bundle?.timeLog,
  publication: bundle?.publication.timeLog,
  pages: bundle?.publication.pages.map(({pageReference, timeLog: seconds, isClosed}) => [pageReference, seconds, isClosed]),
})

test('measures the reading time of an edition and its pages', async () => {
  await read(start(), [
    [0, view('OPENED_PUBLICATION', [page('1', 100)])],
    [30, view('VIEW_PAGES_REPLICA', [page('2', 50), page('3', 50)])],
    [90, view('CLOSED_PUBLICATION')],
  ])
  await vi.waitFor(async () => expect(await received()).toHaveLength(2))
  const [first, second] = (await received()) as [TimeLogRecord, TimeLogRecord]
  expect(timesOf(first)).toEqual({session: 30, bundle: 30, publication: 30, pages: [['1', 30, true]]})
  expect(timesOf(second)).toEqual({
    session: 90,
    bundle: 90,
    publication: 90,
    pages: [
      ['2', 30, true],
      ['3', 30, true],
    ],
  })
  expect([first.sequenceID, second.sequenceID, second.readingSessionID]).toEqual([1, 2, first.readingSessionID])
  expect([first.eventData.bundle!.isClosed, second.eventData.bundle!.isClosed]).toEqual([false, true])
  expect(second).toMatchObject({version: '1.6.0', tag: 'paper', readingSessionEndTime: '2026-05-04T10:01:30.000Z'})
  // Records are deleted from the device after the server has accepted them.
  await vi.waitFor(async () => expect((await keyValueStore.getAllKeys()).filter(key => key.startsWith('eventStore'))).toEqual([]))
})

const firstPage = (record?: TimeLogRecord) => record!.eventData.bundle!.publication.pages[0] as Page<Period> & Period

test.each<[string, Partial<CollectorConfig>, [number, View][], [number, boolean, number][]]>([
  [
    'the reading time of a page increases while it is visible, and restarts when it becomes visible again',
    {},
    [
      [0, view('a', [page('1', 100)])],
      [10, view('b', [page('1', 50), page('2', 50)])],
      [30, view('c', [page('2', 100)])],
      [40, view('d', [page('1', 100)])],
      [45, view('e')],
    ],
    [
      [10, false, 1],
      [20, true, 2],
      [20, true, 2],
      [5, true, 1],
    ],
  ],
  [
    'the reading time of a page is limited to its maximum',
    {PAGE_TIMEOUT: 15},
    [
      [0, view('a', [page('1', 100)])],
      [10, view('b', [page('1', 100)])],
      [20, view('c', [page('1', 100)])],
      [25, view('d')],
    ],
    [
      [10, false, 1],
      [15, true, 2],
      [5, true, 1],
    ],
  ],
  [
    'no reading time is added after a session timeout',
    {SESSION_TIMEOUT: 60},
    [
      [0, view('a', [page('1', 100)])],
      [100, view('b', [page('1', 100)])],
      [110, view('c')],
    ],
    [
      [0, true, 1],
      [10, true, 1],
    ],
  ],
])('measuring reading times: %s', async (_what, settings, steps, expected) => {
  await read(start(settings), steps)
  await vi.waitFor(async () => {
    const stored = (await keyValueStore.multiGet((await keyValueStore.getAllKeys()).filter(key => key.startsWith('eventStore'))))
      .map(text => JSON.parse(text!) as TimeLogRecord)
      .concat(await received())
    const inOrder = new Map(stored.sort((a, b) => a.eventTime.localeCompare(b.eventTime)).map(record => [record.eventID, record]))
    const pages = [...inOrder.values()].map(firstPage)
    expect(pages.map(({timeLog, isClosed, sequenceID}) => [timeLog, isClosed, sequenceID])).toEqual(expected)
  })
})

test('doesn’t count reading time twice if a record can’t be saved', async () => {
  const collector = start()
  await read(collector, [[0, view('a', [page('1', 100)])]])
  const {setItem} = keyValueStore
  const full = vi
    .spyOn(keyValueStore, 'setItem')
    .mockImplementation(async (key, value) =>
      key.startsWith('eventStore') ? Promise.reject(new Error('no room')) : setItem(key, value),
    )
  await read(collector, [[10, view('b', [page('1', 100)])]])
  full.mockRestore()
  await read(collector, [[30, view('c')]])
  await vi.waitFor(async () => expect((await received()).map(record => firstPage(record).timeLog)).toEqual([30]))
})

test('retries after a pause if the server refuses the records', async () => {
  const ask = (path: string, init?: RequestInit) => fetch(`${sandbox.url}sandbox/${path}`, init)
  const refuse = (...faults: object[]) => ask('faults', {method: 'PUT', body: JSON.stringify(faults)})
  const countTries = async () => {
    const calls = (await (await ask('requests')).json()) as {path: string}[]
    return calls.filter(({path: place}) => place.includes('reading-times/stream')).length
  }
  await ask('requests', {method: 'DELETE'})
  await refuse({path: 'reading-times/stream', status: 400, times: 0})
  const collector = start({MAX_STORE_SIZE: 1, MAX_WAITING_RECORDS: 25})
  const minute = vi.spyOn(performance, 'now')
  let second = 0
  const turnPages = (count: number, minutes: number) => {
    minute.mockReturnValue(minutes * 60_000)
    return read(
      collector,
      Array.from({length: count}, () => [++second, view('VIEW_PAGE', [page(`${second}`)])]),
    )
  }
  await turnPages(27, 0)
  expect(await countTries()).toBe(1)
  await turnPages(2, 1)
  await turnPages(2, 2)
  expect(await countTries()).toBe(2)
  await refuse()
  await turnPages(1, 3)
  await vi.waitFor(async () => expect(await received()).toHaveLength(25))
  minute.mockRestore()
})

test('a record that is always refused doesn’t block the other records', async () => {
  const taken: string[] = []
  const config = {...collectorDefaults, REFUSAL_PAUSE: 0, LONGEST_REFUSAL_PAUSE: 0}
  const store = createEventStore(config, async records => {
    const ids = records.map(({eventID}) => eventID)
    if (ids.includes('0')) return []
    taken.push(...ids)
    return ids
  })
  const deviceContext = {app: {appInstanceReference: 'device'}}
  for (let id = 0; id <= 20; id++) await store.add({eventID: `${id}`, sequenceID: 3, deviceContext} as unknown as TimeLogRecord)
  await vi.waitFor(() => expect(taken).toEqual(['20']))
})

test('records only the last view if the view changes several times in quick succession', async () => {
  const collector = start({DEBOUNCING_EVENT_PROCESSING_VALUE: 10})
  await isReady()
  for (const name of ['1', '2', '3']) collector.track(view(name, [page(name)]))
  await new Promise(resolve => setTimeout(resolve, 40))
  collector.track(view('end'))
  await vi.waitFor(async () => expect((await received()).map(({eventOrigin}) => eventOrigin)).toEqual(['3']))
})

test('sends the reading time at intervals while the user stays on a page', async () => {
  const collector = start({
    DEBOUNCING_EVENT_PROCESSING_VALUE: 1,
    EVENT_HEARTBEAT_TIMEOUT: 20,
    EVENT_HEARTBEAT_COUNTER_MAX_VALUE: 2,
  })
  await isReady()
  collector.track(view('VIEW_PAGE', [page('1')]))
  await new Promise(resolve => setTimeout(resolve, 150))
  await vi.waitFor(async () => expect((await received()).map(({eventOrigin}) => eventOrigin)).toEqual(['heartBeat', 'heartBeat']))
})

test('doesn’t record the previous page again after the user has turned the page', async () => {
  const collector = start({
    DEBOUNCING_EVENT_PROCESSING_VALUE: 60,
    EVENT_HEARTBEAT_TIMEOUT: 40,
    EVENT_HEARTBEAT_COUNTER_MAX_VALUE: 1,
  })
  await isReady()
  collector.track(view('VIEW_PAGE', [page('1')]))
  collector.flushPendingEvents()
  collector.track(view('VIEW_PAGE', [page('2')]))
  await vi.waitFor(async () =>
    expect(JSON.parse((await keyValueStore.getItem('eventProcessor:currentState'))!)).toMatchObject({
      sequenceID: 2,
      eventOrigin: 'VIEW_PAGE',
      eventData: {bundle: {publication: {pages: [{pageReference: '2'}]}}},
    }),
  )
  // Waits until the heartbeat has reported the last view again. Otherwise the next test would receive that report.
  await new Promise(resolve => setTimeout(resolve, 200))
})

test('starts a new reading session if the stored record is damaged', async () => {
  const collector = start()
  await isReady()
  for (const damaged of ['{"half', '{"eventTime":"yesterday"}', '{"eventTime":"2026-05-04T09:59:00.000Z"}']) {
    await keyValueStore.setItem('eventProcessor:currentState', damaged)
    collector.track(view('VIEW_PAGE', [page('1')]))
    collector.flushPendingEvents()
    await vi.waitFor(async () =>
      expect(JSON.parse((await keyValueStore.getItem('eventProcessor:currentState'))!)).toMatchObject({sequenceID: 1}),
    )
  }
})

test('deletes stored records of another customer instead of sending them', async () => {
  await keyValueStore.setItem('eventStore:old', JSON.stringify({eventID: 'old', tag: 'other', sequenceID: 1}))
  start()
  await vi.waitFor(async () => expect(await keyValueStore.getItem('eventStore:old')).toBeNull())
  expect(await received()).toEqual([])
  expect(() => createCollector().initialize({tag: ''})).toThrow('non-empty')
})
