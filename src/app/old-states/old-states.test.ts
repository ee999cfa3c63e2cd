import {beforeEach, expect, test, vi} from 'vitest'

import {features} from '#/app/features'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {config} from '#/core/config/config'
import {createStore} from '#/core/store/create-store'
import {files} from '#/platform/files'
import {keyValueStore} from '#/platform/key-value-store'

import {migrations} from './migrations'
import {asStored, oldStates} from './old-states-fixture'

beforeEach(() => files.deletePath(`${files.documentsFolder}persistStore/`))

async function update(version: number) {
  await keyValueStore.setItem('persist:persisted', asStored(version))
  const {store, persistor} = createStore({
    slices: features.flatMap(({slices = []}) => slices),
    rootFlow: function* () {},
    migrations,
  })
  await new Promise<void>(resolve => store.subscribe(() => store.getState()._persist.rehydrated && resolve()))
  return {state: store.getState() as unknown as Record<string, Record<string, unknown>>, persistor}
}

test.each(Object.keys(oldStates).map(Number))('migrating state version %i keeps the login and the settings', async version => {
  const {state} = await update(version)
  expect(state.userInfo).toMatchObject({
    user: {loggedIn: true, email: 'ann@example.org'},
    subscription: {subscriptionReference: 'S-1', authenticationProvider: version < 20 ? 'EMAIL_PASSWORD' : 'GOOGLE'},
  })
  expect(state.settings).toMatchObject({
    purging: {isPurgeByDate: true, days: 21, number: 5},
    fontScale: version === 12 ? 1 : 1.25,
    readWhereLeftOff: version < 17,
    automaticDownload: {enabled: config.automaticDownload.defaultEnabled},
  })
  expect(state.appNavigation).toEqual({onboardingFlowFinished: true})
  expect(state.discovery).toEqual({seen: version < 15 ? [] : ['replica']})
  expect(state.pushNotification).toMatchObject({
    hasConfiguredPushTopics: true,
    ...(version > 11 && {subscribedTopics: ['sport']}),
  })
  for (const gone of ['publications', 'liveNews', 'activeModule', 'contentPackages']) expect(state).not.toHaveProperty(gone)
})

test('migrating a state continues if manifests can’t be stored', async () => {
  const setItem = vi.spyOn(keyValueStore, 'setItem')
  setItem.mockImplementationOnce(() => new Promise(resolve => setTimeout(resolve, 10)))
  setItem.mockRejectedValueOnce(new Error('The disk is full'))
  const unhandledErrors: unknown[] = []
  const handleError = (error: unknown) => void unhandledErrors.push(error)
  process.on('unhandledRejection', handleError)
  const publications = {1: {publicationId: 1}, 2: {publicationId: 2}}
  expect(await migrations[2]!({publications, settings: {}})).toEqual({settings: {}})
  process.off('unhandledRejection', handleError)
  expect(unhandledErrors).toEqual([])
})

test('migrating the oldest state keeps the downloaded editions', async () => {
  const {state} = await update(1)
  expect(await keyValueStore.getItem('persist:persisted')).toContain('nextGenReaderVersion')
  expect(await getPublicationManifest('900')).toMatchObject({version: '0.0', readerVersion: '9', totalPages: 1})
  expect(state.download).toMatchObject({
    publications: {
      900: {isDownloaded: true, contentPackageId: '900', version: 3},
      5901: {isDownloaded: false, deletionInfo: {toDelete: true}},
    },
    publicationThumbs: {77: {isDownloaded: true}},
    nextGen: {9: {isUnzipped: true}},
  })
  const lists = state.contentPackagePublications!.dict as Record<string, object>
  expect(Object.keys(lists[config.region.downloadToken]!)).toEqual(['900', '901'])
})

test('migrating the state keeps developer settings that have been renamed', async () => {
  const {state} = await update(12)
  expect(state.devSettings).toMatchObject({externalWebContentLastVisitedUrlExpire: 45, externalWebContentEnvironment: 'UAT'})
})
