import {createAction, createReducer} from '@reduxjs/toolkit'
import {putResolve, select, take} from 'redux-saga/effects'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {LoggerTestHelpers} from '#/core/logging/logger-config'
import {testingRecords} from '#/core/logging/transports'
import {files} from '#/platform/files'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'

import {createStore, setStateAside} from './create-store'
import {deviceSlice, setIsBackground} from './device-slice'
import type {Migrations} from './migrations'
import {defineSlice, type Slice} from './slice'
import {stateLoaded} from './state-loaded'
import type {Persistor} from './store'

const FOLDER = `${files.documentsFolder}persistStore/`
const FILE = `${FOLDER}persist-persisted`

const login = createAction<string>('LOGIN')
const logout = createAction('LOGOUT')
const count = createAction('COUNT')
const receive = createAction('RECEIVE')

const slices: Slice[] = [
  deviceSlice,
  defineSlice({
    name: 'userInfo',
    reducer: createReducer({token: '', plan: {name: 'none', pages: 4}}, builder =>
      builder.addCase(login, (state, {payload}) => ({...state, token: payload})),
    ),
    stored: 'encrypted',
    clearedBy: [logout],
  }),
  defineSlice({
    name: 'timer',
    reducer: createReducer({count: 0}, builder => builder.addCase(count, state => ({count: state.count + 1}))),
    stored: 'no',
  }),
  defineSlice({
    name: 'download',
    reducer: createReducer({running: [] as string[], received: 0}, builder =>
      builder.addCase(receive, state => ({...state, received: state.received + 1})),
    ),
    stored: 'unencrypted',
    canWriteLater: () => true,
    adjustStored: ({running, received}) => ({running: running.filter(name => name !== 'ended'), received}),
  }),
]
type State = {device: {isBackground: boolean}; userInfo: {token: string}; timer: {count: number}; download: object}

/** Flushed after each test, so that no pending write ends up in the file of the next test. */
const running: Persistor[] = []
afterEach(async () => {
  vi.restoreAllMocks()
  otherWindows.mayExist = false
  await Promise.all(running.splice(0).map(persistor => persistor.flush()))
})

async function start({migrations = {}, rootFlow = function* () {}}: {migrations?: Migrations; rootFlow?: () => Generator} = {}) {
  const {store, persistor} = createStore({slices, rootFlow, migrations})
  running.push(persistor)
  await new Promise<void>(resolve => {
    const check = () => store.getState()._persist.rehydrated && resolve()
    store.subscribe(check)
  })
  const getState = () => store.getState() as unknown as State
  return {store, persistor, getState}
}

const member = (value: unknown) => JSON.stringify(value)
const store = (state: Record<string, unknown>) =>
  JSON.stringify(Object.fromEntries(Object.entries(state).map(([name, slice]) => [name, member(slice)])))

async function storeFile(text: string) {
  await files.makeFolder(FOLDER)
  await files.writeText(FILE, text)
}

const setAsideTexts = async () =>
  Promise.all((await files.list(FOLDER)).filter(name => name.includes('unreadable')).map(name => files.readText(FOLDER + name)))

beforeEach(async () => {
  await files.deletePath(FOLDER)
  await keyValueStore.removeItem('persist:persisted')
})

test('starts with the default state, and restores changes after a restart', async () => {
  const first = await start()
  expect(first.getState()).toMatchObject({device: {isBackground: false}, userInfo: {token: ''}})
  void first.store.dispatch(setIsBackground(true))
  await first.store.dispatch(login('abc-secret'))
  await first.store.dispatch(count())
  await first.persistor.flush()

  const text = await files.readText(FILE)
  expect(text).not.toContain('abc-secret')
  const second = await start()
  expect(second.getState()).toMatchObject({device: {isBackground: true}, userInfo: {token: 'abc-secret'}, timer: {count: 0}})
})

test('stores the state even if only one slice has changed', async () => {
  const first = await start()
  await first.store.dispatch(login('one'))
  await first.persistor.flush()
  await first.store.dispatch(login('two'))
  await first.persistor.flush()
  expect((await start()).getState().userInfo.token).toBe('two')
})

test('writes unimportant changes of a large state later than important ones', async () => {
  const {store: redux, persistor} = await start()
  await redux.dispatch(login('a'.repeat(100_000)))
  await persistor.flush()
  const write = vi.spyOn(files, 'writeParts')
  await redux.dispatch(receive())
  await new Promise(resolve => setTimeout(resolve, 600))
  expect(write).not.toHaveBeenCalled()
  await redux.dispatch(setIsBackground(true))
  await vi.waitFor(() => expect(write).toHaveBeenCalled(), {timeout: 700})
  await redux.dispatch(receive())
  await vi.waitFor(() => expect(write).toHaveBeenCalledTimes(2), {timeout: 3000})
})

test('does not overwrite the stored state before it is loaded', async () => {
  const text = store({device: {isBackground: true}})
  await storeFile(text)
  const {persistor} = createStore({slices, rootFlow: function* () {}})
  await persistor.flush()
  expect(await files.readText(FILE)).toBe(text)
})

test('merges the stored state into the default state', async () => {
  const userInfo = {token: 'abc', plan: {name: 'all'}}
  await storeFile(store({userInfo, download: {running: ['ended', 'open']}, oldSlice: {a: 1}, _persist: {version: 29}}))
  const {store: redux, getState, persistor} = await start()
  expect(getState()).toMatchObject({userInfo: {token: 'abc', plan: {name: 'all', pages: 4}}, download: {running: ['open']}})
  expect(getState()).not.toHaveProperty('oldSlice')
  await redux.dispatch(logout())
  expect(getState().userInfo).toEqual({token: '', plan: {name: 'none', pages: 4}})
  await persistor.flush()
  expect(Object.keys(JSON.parse(await files.readText(FILE)))).toEqual(['device', 'userInfo', 'download', '_persist'])
})

test('copies unreadable slices to a separate file and restores the other slices', async () => {
  const stored = {device: member({isBackground: true}), userInfo: 'sealed:AAAA', download: member({running: 3}), timer: member(3)}
  const text = JSON.stringify({...stored, download: member([])})
  await storeFile(text)
  expect((await start()).getState()).toMatchObject({
    device: {isBackground: true},
    userInfo: {token: ''},
    download: {running: []},
    timer: {count: 0},
  })
  expect(await setAsideTexts()).toEqual([text])
})

test('resets the state to the defaults after a render error', async () => {
  const text = store({device: {isBackground: true}, userInfo: {token: 'abc'}})
  await storeFile(text)
  const {store: redux, getState, persistor} = await start()
  const restoreState = await setStateAside(['userInfo'])
  expect(getState()).toMatchObject({device: {isBackground: false}, userInfo: {token: 'abc'}})
  expect(await setAsideTexts()).toEqual([text])
  await redux.dispatch(login('new'))
  await persistor.flush()
  await restoreState()
  expect(await setAsideTexts()).toEqual([])
  // The restored state is stored before the copy is deleted, so it isn't lost if the process is killed now.
  for (const {getState: getRestoredState} of [{getState}, await start()])
    expect(getRestoredState()).toMatchObject({device: {isBackground: true}, userInfo: {token: 'new'}})
})

test('migrates an old state from the key-value store to the state file', async () => {
  const order: number[] = []
  const step = (version: number) => async (state: Record<string, unknown>) => {
    order.push(version)
    return {...state, device: {isBackground: true}}
  }
  await keyValueStore.setItem('persist:persisted', store({userInfo: {token: 'plain'}, _persist: {version: 3}}))
  const {store: redux, getState, persistor} = await start({migrations: {5: step(5), 3: step(3), 4: step(4), 29: step(29)}})
  expect(order).toEqual([4, 5, 29])
  expect(getState()).toMatchObject({device: {isBackground: true}, userInfo: {token: 'plain'}})
  expect(await keyValueStore.getItem('persist:persisted')).not.toBeNull()
  await redux.dispatch(login('new'))
  await persistor.flush()
  expect(await keyValueStore.getItem('persist:persisted')).toBeNull()
})

test.each([
  ['reading an incomplete file', '{"device":"{\\"isBack', undefined],
  [
    'a failed migration',
    store({device: {isBackground: true}, _persist: {version: 2}}),
    {4: () => Promise.reject(new Error('no'))},
  ],
])('uses the default state and keeps a copy of the stored one after %s', async (_name, text, migrations) => {
  await storeFile(text)
  const {getState, persistor} = await start({migrations: migrations as Migrations})
  expect(getState()).toMatchObject({device: {isBackground: false}, download: {running: []}})
  await persistor.flush()
  expect(await setAsideTexts()).toEqual([text])
})

test('merges the changes of several browser windows', async () => {
  otherWindows.mayExist = true
  const windows = [await start(), await start()]
  const [one, two] = windows as [(typeof windows)[0], (typeof windows)[0]]
  await one.store.dispatch(setIsBackground(true))
  await one.persistor.flush()
  await two.store.dispatch(login('abc'))
  await two.persistor.flush()
  await one.persistor.flush()
  const both = {device: {isBackground: true}, userInfo: {token: 'abc'}}
  for (const {getState} of [...windows, await start()]) expect(getState()).toMatchObject(both)

  const write = vi.spyOn(files, 'move')
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(write.mock.calls.length).toBeLessThan(2)
})

test('detects changes by other windows even if two writes have the same modification time', async () => {
  otherWindows.mayExist = true
  const [one, two] = [await start(), await start()]
  const {getInfo, writeParts} = files
  let writes = 0
  vi.spyOn(files, 'writeParts').mockImplementation((...file) => {
    writes++
    return writeParts(...file)
  })
  const timeOfTwo = () => Math.floor(writes / 2)
  vi.spyOn(files, 'getInfo').mockImplementation(async file => ({...(await getInfo(file)), modificationTime: timeOfTwo()}))
  for (const token of ['abc', 'def', 'ghi']) {
    await two.store.dispatch(login(token))
    await two.persistor.flush()
    await one.persistor.flush()
    expect(one.getState().userInfo.token).toBe(token)
  }
})

test('writes each change only once if no other window is open', async () => {
  otherWindows.mayExist = true
  vi.spyOn(otherWindows, 'areOpen').mockResolvedValue(false)
  const {store: redux, persistor} = await start()
  const {getInfo} = files
  vi.spyOn(files, 'getInfo').mockImplementation(async file => ({...(await getInfo(file)), modificationTime: 1}))
  const write = vi.spyOn(files, 'writeParts')
  for (const token of ['abc', 'def', 'ghi']) {
    await redux.dispatch(login(token))
    await persistor.flush()
  }
  expect(write).toHaveBeenCalledTimes(3)
})

test('still merges the changes of other windows after a failed write', async () => {
  otherWindows.mayExist = true
  const [one, two] = [await start(), await start()]
  await two.store.dispatch(login('abc'))
  await two.persistor.flush()
  await one.store.dispatch(setIsBackground(true))
  vi.spyOn(files, 'writeParts').mockRejectedValueOnce(new Error('The device is full'))
  await one.persistor.flush()
  await two.store.dispatch(login('def'))
  await two.persistor.flush()
  await one.persistor.flush()
  const both = {device: {isBackground: true}, userInfo: {token: 'def'}}
  for (const {getState} of [one, await start()]) expect(getState()).toMatchObject(both)
})

test('keeps changes that are made while it reads the state of another window', async () => {
  otherWindows.mayExist = true
  const [one, two] = [await start(), await start()]
  await two.store.dispatch(login('abc'))
  await two.persistor.flush()
  const {readText} = files
  vi.spyOn(files, 'readText').mockImplementationOnce(async address => {
    await one.store.dispatch(setIsBackground(true))
    return readText(address)
  })
  await one.persistor.flush()
  await one.persistor.flush()
  expect((await start()).getState()).toMatchObject({device: {isBackground: true}, userInfo: {token: 'abc'}})
})

test('waits for the write of another window before it loads the state', async () => {
  await storeFile('')
  await files.deletePath(FILE)
  const write = otherWindows.withExclusiveLock('persist:persisted', async () => {
    await new Promise(resolve => setTimeout(resolve, 50))
    await storeFile(store({device: {isBackground: true}}))
  })
  expect((await start()).getState().device.isBackground).toBe(true)
  await write
})

test('uses the default state if the browser blocks file storage', async () => {
  otherWindows.mayExist = true
  vi.spyOn(files, 'getInfo').mockRejectedValue(new Error('Not here'))
  expect((await start()).getState().userInfo.token).toBe('')
})

test.each([
  ['restores its content', store({device: {isBackground: true}}), true],
  ['ignores an empty file', '', false],
])('loading the state if only a temporary file exists: %s', async (_name, text, isBackground) => {
  await files.makeFolder(FOLDER)
  await files.writeText(`${FILE}.new`, text)
  expect((await start()).getState().device.isBackground).toBe(isBackground)
  expect(await setAsideTexts()).toEqual([])
})

test('the new state is available only after `dispatch` has resolved', async () => {
  const seen: boolean[] = []
  const isBackground = (state: State) => state.device.isBackground
  const {store: redux, getState} = await start({
    *rootFlow() {
      yield take(stateLoaded)
      yield putResolve(setIsBackground(true))
      seen.push((yield select(isBackground)) as boolean)
    },
  })
  await redux.dispatch(count())
  expect(seen).toEqual([true])
  const dispatched = redux.dispatch(setIsBackground(false))
  expect(getState().device.isBackground).toBe(true)
  await dispatched
  expect(getState().device.isBackground).toBe(false)
})

test('logs each action at debug level with the changed slices and without secrets', async () => {
  const {store: redux} = await start()
  await LoggerTestHelpers.setConfigOverride({
    version: '1',
    transporter: 'testing',
    logLevels: [{namespace: 'REDUX', logLevel: 'debug'}],
  })
  testingRecords.length = 0
  await redux.dispatch({type: 'LOGIN', payload: {user: 'ann', password: 'hunter2'}} as never)
  expect(testingRecords).toMatchObject([
    {action: 'REDUX_DISPATCHING', message: 'LOGIN', debugInfo: {action: {payload: {user: 'ann', password: '***'}}}},
    {action: 'REDUX_NEXT_STATE', debugInfo: {updatedKeys: ['userInfo']}},
  ])
})
