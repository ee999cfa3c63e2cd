/*
 * Runs `RemoteConfigService` against a real Redux store and a stubbed `fetch` that serves whatever
 * `remote` holds. `publish` replaces `remote` and forces a refresh, so that the getters then read
 * the new values. The tests share the service, the store and the action log, so their order
 * matters: the first one needs an uninitialized service and an undefined `remote`. Later tests
 * that look at actions note the length of the log and check only what was added after it.
 */
import {combineReducers, configureStore, type UnknownAction} from '@reduxjs/toolkit'
import {runSaga, stdChannel} from 'redux-saga'
import {beforeAll, describe, expect, test, vi} from 'vitest'

import {provide} from '#/core/extension-points'
import {devSettingsReducer, setRemoteConfigEnvironment} from '#/core/settings/developer-settings'
import {Store} from '#/core/store/store'

import {ERemoteConfigEnvironments} from './environments'
import {getActiveOnDeviceWebappEnvironment} from './on-device-webapps'
import {setChecksumSettings, updateWebAppManifests} from './receivers'
import {remoteConfigFlow} from './remote-config-flow'
import {RemoteConfigService} from './remote-config-service'
import {remoteConfigReducer, setRemoteConfigForceFetch} from './remote-config-state'

const actions: UnknownAction[] = []
const store = configureStore({
  reducer: combineReducers({
    remoteConfig: remoteConfigReducer,
    devSettings: devSettingsReducer,
    // This user is never a developer, so `selectForDevelopers` returns the defaults for this
    // store, whatever `devSettings` contains.
    userInfo: (state: {session: {developer: boolean}} = {session: {developer: false}}) => state,
  }),
})

/**
 * While this is undefined, the stubbed `fetch` fails like a lost connection.
 */
let remote: Record<string, unknown> | undefined
const requests = vi.fn()

/** Sets the values in the simulated remote configuration and fetches them. */
const publish = async (values: Record<string, unknown>) => {
  remote = values
  await RemoteConfigService.forceRefresh()
}

beforeAll(() => {
  Store.init(
    {
      // Records only actions sent through `Store`. Those that a test passes to `store.dispatch`
      // directly don't appear in `actions`.
      dispatch: async action => void actions.push(store.dispatch(action)),
      getState: () => store.getState() as never,
      subscribe: store.subscribe,
    },
    {flush: async () => undefined},
  )
  vi.stubGlobal('fetch', async (url: string) => {
    // Counted before the possible failure, so failed requests are recorded too.
    requests(url)
    if (!remote) throw new TypeError('Network request failed')
    return Response.json(Object.fromEntries(Object.entries(remote).map(([key, value]) => [key, textOf(value)])))
  })
})

/**
 * Strings pass unchanged, which lets a test send broken JSON. Other values are serialized, so
 * `null` arrives as the text "null".
 */
const textOf = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value))
const typesSince = (start: number) => actions.slice(start).map(action => action.type)

test('uses the default values if the first fetch fails', async () => {
  // Not awaited yet, because the getters wait for the initialization. Awaiting here would block
  // the test before it reaches `init`.
  const waiting = RemoteConfigService.getTopics()
  await RemoteConfigService.init()
  expect(await waiting).toMatchObject([{categoryId: 'general'}])
  expect(RemoteConfigService).toMatchObject({initialized: true, version: 'DEFAULT'})
  // Compares the whole log, which works only in the first test. It also shows that a failed fetch
  // doesn't dispatch `remoteConfigDidFetch`.
  expect(actions).toEqual([{type: 'SET_REMOTE_CONFIG_VERSION', payload: 'DEFAULT'}])
  expect(await RemoteConfigService.getUsesRemoteValues()).toBe(false)
})

describe('fetching the remote configuration', () => {
  test('dispatches `remoteConfigDidFetch` again after updating the web content environments', async () => {
    const start = actions.length
    // The entry `unknown` has no environments and is dropped as invalid. That leaves `latest`,
    // which as the first module also sets the environment for pages outside the tabs.
    remote = {VERSION: '7', externalWebContentModules: [{key: 'latest', environments: [{key: 'blue'}]}, {key: 'unknown'}]}
    // Bypasses the log, so the SET_REMOTE_CONFIG_FORCE_FETCH expected below is a second one,
    // dispatched during the fetch. The flag is false again at the end.
    store.dispatch(setRemoteConfigForceFetch(true))
    await RemoteConfigService.fetch()
    const types = typesSince(start)
    expect(types.slice(0, 3)).toEqual(['SET_REMOTE_CONFIG_FORCE_FETCH', 'REMOTE_CONFIG_DID_FETCH', 'SET_REMOTE_CONFIG_VERSION'])
    expect(types.at(-1)).toBe('REMOTE_CONFIG_DID_FETCH')
    // The selected "production" isn't in the new list ["blue"], so "blue" replaces it, both for
    // `latest` and outside the tabs. `liveNews` wasn't published and keeps its default.
    expect(store.getState()).toMatchObject({
      remoteConfig: {version: '7', forceFetch: false},
      devSettings: {
        externalWebContentEnvironment: 'blue',
        externalWebContentModules: {
          latest: {externalWebContentEnvironment: 'blue', externalWebContentEnvironments: ['blue']},
          liveNews: {externalWebContentEnvironment: 'production'},
        },
      },
    })
  })

  // Relies on the previous test, which has just fetched successfully and left `forceFetch` false.
  test('uses cached values, unless the caller forces a refresh', async () => {
    requests.mockClear()
    await RemoteConfigService.fetch()
    expect(requests).not.toHaveBeenCalled()
    await RemoteConfigService.forceRefresh()
    expect(requests).toHaveBeenCalledOnce()
  })

  test('passes the checksum settings to the download manager', async () => {
    const settings = vi.fn(async () => undefined)
    provide(setChecksumSettings, settings).register()
    await publish({disabledChecksumValidationFileTypes: []})
    // Retries the check, so the test doesn't depend on the call having happened by the time
    // `publish` resolves.
    await vi.waitFor(() =>
      expect(settings).toHaveBeenLastCalledWith({
        isChecksumValidationEnabled: true,
        disabledChecksumValidationFileTypes: [],
      }),
    )
  })
})

describe('reading the remote configuration', () => {
  test('uses the default list if the fetched one is missing or invalid', async () => {
    const topics = async (value: unknown) => {
      await publish({topics: value})
      return (await RemoteConfigService.getTopics()).length
    }
    // An empty list is valid and stays empty. `null`, broken JSON and an object each lead to the
    // default list, which has one entry. The calls must run one after the other, because they all
    // replace the same `remote`.
    expect([await topics([]), await topics(null), await topics('{"a'), await topics({a: 1})]).toEqual([0, 1, 1, 1])
  })

  // The second case is a string because it lacks a comma and can't be written as a literal. The
  // last three parse correctly, but each has one misspelled field name: `categoryID`, `topcis` and
  // `topicname`.
  test.each([
    [true, [{categoryId: 'general', topics: [{topicName: 'sport'}]}]],
    [false, '[{"categoryId": "general" "topics": []}]'],
    [false, [{categoryID: 'general', topics: []}]],
    [false, [{categoryId: 'general', topcis: []}]],
    [false, [{categoryId: 'general', topics: [{topicname: 'sport'}]}]],
  ])('recognises typing errors in the topics: %s for %j', async (areValid, topics) => {
    await publish({topics})
    expect(await RemoteConfigService.areTopicsValid()).toBe(areValid)
  })

  test('removes only the invalid entries from a list', async () => {
    const shortcut = {title: 'News', key: 'news', href: 'https://a.example/'}
    const modules = [null, {key: 'life'}, {key: 'latest', environments: [{key: 'blue'}]}]
    // Serializing drops the undefined `key`, so the first shortcut arrives without a required
    // field. `null` and 7 aren't objects at all.
    await publish({shortcuts: [{...shortcut, key: undefined}, null, 7, shortcut], externalWebContentModules: modules})
    expect(await RemoteConfigService.getShortcuts()).toEqual([shortcut])
    expect(await RemoteConfigService.getRemoteWebContentModules()).toEqual([modules[2]])
  })

  test('changes nothing in the state if the same web content modules are read again', async () => {
    // Only "blue" counts as an environment here. An object key is parsed into a new object at each
    // read, so it would never equal the stored one and would cause a dispatch every time.
    const environments = [{key: {name: 'red'}}, {key: 'blue'}]
    // The first `life` entry wins. If both were applied, the selection would switch between "blue"
    // and "green" at each read.
    const duplicate = {key: 'life', environments: [{key: 'green'}]}
    await publish({externalWebContentModules: [{key: 'life', environments}, duplicate]})
    // Taken after `publish`, since fetching may itself update the environments.
    const start = actions.length
    await RemoteConfigService.getRemoteWebContentModules()
    expect(typesSince(start)).toEqual([])
  })

  test('removes texts of the wrong type, because they could not be rendered', async () => {
    const wrongText = {en: 'More'}
    const topic = {topicName: 'sport', title: 'Sport'}
    await publish({
      failover: {ENABLED: true, title: 'Outage', description: wrongText, actionlinkMessage: wrongText},
      topics: [{categoryId: 'general', title: wrongText, topics: [{...topic, description: wrongText}]}],
    })
    // Only the faulty fields go, not the entry around them. `toEqual` treats an undefined field
    // like an absent one.
    expect(await RemoteConfigService.getFailover()).toEqual({ENABLED: true, title: 'Outage'})
    expect(await RemoteConfigService.getTopics()).toEqual([{categoryId: 'general', topics: [topic]}])
  })

  test('applies remote rules only to event triggers that the app has enabled', async () => {
    await publish({loyalty: {openedPublication: {amountThreshold: 3}, appStarted: {amountThreshold: 1}}})
    const settings = await RemoteConfigService.getAppEventTriggerManagerSettings('openedPublication')
    // JSON can't carry a function, so `appEventTrigger` has to come from the app and be merged
    // with the remote threshold.
    expect(settings).toMatchObject({amountThreshold: 3, appEventTrigger: expect.any(Function)})
    // Undefined although a rule for `appStarted` was published, whereas the next trigger has no
    // published rule.
    expect(await RemoteConfigService.getAppEventTriggerManagerSettings('appStarted')).toBeUndefined()
    expect(await RemoteConfigService.getAppEventTriggerManagerSettings('cardList1ContentView')).toBeUndefined()
  })

  test('ignores unknown advertisement providers', async () => {
    await publish({advertisements: {SCOREMEDIA: {a: 1}, OTHER: {b: 1}, GAM: {c: 1}}})
    expect(await RemoteConfigService.getAdvertisementsProvidersAndConfig()).toEqual([
      {adsProvider: 'SCOREMEDIA', adsConfig: {a: 1}},
      {adsProvider: 'GAM', adsConfig: {c: 1}},
    ])
  })

  test('selects the first environment of an on-device web app by default', async () => {
    const manifest = {url: 'https://a.example/m', publicKey: 'k'}
    // `latest` has no environments and is missing from the resulting map.
    await publish({onDeviceWebapp: [{key: 'puzzles', environments: [{key: 'x', manifest}]}, {key: 'latest'}]})
    expect(await RemoteConfigService.getOnDeviceWebappInformation()).toEqual(new Map([['puzzles', new Map([['x', manifest]])]]))
    expect(getActiveOnDeviceWebappEnvironment('puzzles')).toBe('x')
  })
})

test('fetches the remote configuration again when a developer selects another environment', async () => {
  const channel = stdChannel()
  const update = vi.fn(async () => undefined)
  provide(updateWebAppManifests, update).register()
  // Must start before the `put`, because the channel doesn't buffer actions for sagas that aren't
  // listening yet.
  runSaga({channel, dispatch: () => undefined}, remoteConfigFlow)
  // Reaches the saga but not the store, whose selector would give PROD for this user. The UAT in
  // the URL therefore comes from the action.
  channel.put(setRemoteConfigEnvironment(ERemoteConfigEnvironments.UAT))
  await vi.waitFor(() => expect(update).toHaveBeenCalledOnce())
  expect(requests.mock.lastCall?.[0]).toMatch(/environment=UAT$/)
})
