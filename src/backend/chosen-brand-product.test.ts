/*
 * Tests the switch from one newspaper to another, and the list of newspapers it relies on, against
 * a sandbox backend and a real store that runs the session saga. The tests share the backend, the
 * store and the `actions` array. URLs, stored values, faults and recorded actions are reset before
 * each test, but the Redux state and `BRAND` are not, so a selection made in one test is still
 * there in the next.
 */
import {afterAll, afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {getBrandproductsByCategory, getBrandproductByCodeFromCategorySortedMap} from '#/backend/brand-products'
import {
  endDownloads,
  removeEditionsFromState,
  loadSelectedBrandproduct,
  resetBrandproductSelection,
  updateSelectedBrandproduct,
} from '#/backend/chosen-brand-product'
import {getProfileValue} from '#/backend/data-service'
import {getProfileValueRequests} from '#/backend/flows/profile-values-flow'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {getBrandproducts, getRegions} from '#/backend/profile-lists'
import {getStoredProfileValue, storeProfileValue} from '#/backend/user/stored-profile-values'
import {EProfileValues} from '#/backend/user/user-enums'
import {
  fetchProfileValueStart,
  fetchProfileValueSuccess,
  openSessionStart,
  openSessionSuccess,
} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {DATA_DIR} from '#/core/constants'
import {provide} from '#/core/extension-points'
import {pathExists, writeFile} from '#/core/file-system/files'
import {queryClient} from '#/core/store/query-client'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'
import {buildSettings} from '#/platform/build-settings'
import {files} from '#/platform/files'
import {keyValueStore} from '#/platform/key-value-store'

let backend: Awaited<ReturnType<typeof startBackend>>
let actions: {type: string}[]
/**
 * Copied before `startBackend` overwrites the URLs, so that `afterAll` can put the first values
 * back.
 */
const known = {...buildSettings}
const news = {value: 'ZKN', description: 'The News', category: 'Daily'}

beforeAll(async () => {
  backend = await startBackend()
  ;({actions} = await startStore({flow: userSessionRootFlow}))
  config.brandproduct.multiTitleApp = true
})
beforeEach(async () => {
  // The text between the first two hyphens of the URL is the newspaper's code.
  Object.assign(buildSettings, {API_ENDPOINT: `${backend.url}zkm-zkq-uat/`, WEBREADER: `${backend.url}web-zkq-x/`})
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  await backend.setFaults()
  // Empties the array in place, because the store keeps pushing to this same array. A new array
  // would stay empty.
  actions.length = 0
})
// Closes the alerts that a test leaves behind, because the tests compare the content of the whole
// queue.
afterEach(() => alertQueue.getAll().forEach(alert => alertQueue.press(alert, {text: ''})))
afterAll(async () => {
  Object.assign(buildSettings, known)
  await backend.close()
})

test('groups newspapers by category and finds them by code', () => {
  // Three entries in two categories. Two of them have the code ZKN, and the lookup takes the last
  // match, so "Again" wins over "The News".
  const others = [news, {...news, value: 'W', category: 'Weekly'}, {...news, description: 'Again'}]
  const categories = getBrandproductsByCategory(others)
  expect([...categories.keys()]).toEqual(['Daily', 'Weekly'])
  expect(getBrandproductByCodeFromCategorySortedMap(categories, 'ZKN')).toMatchObject({description: 'Again'})
})

test('fetches the list of newspapers only if no valid list is stored', async () => {
  expect(await getBrandproducts()).toContainEqual({value: 'ZKQ', description: 'The Quillet', category: 'Newspapers'})
  // The stored value has one entry, whose JSON text holds both newspapers, hence 1 here and 2
  // below. The wait is needed because the list may be returned before it is stored.
  await vi.waitFor(async () => expect(await getStoredProfileValue(EProfileValues.BRANDPRODUCT)).toHaveLength(1))
  await backend.setFaults({path: 'GetProfileValues', status: 500, times: 0})
  // Requests fail from here on, so these newspapers can only come from the stored list.
  expect(await getBrandproducts()).toHaveLength(2)
  // A valid list has exactly one entry, so two entries make it invalid. The app must then ask the
  // backend, which fails. The regions fail too, which makes two alerts.
  await storeProfileValue(EProfileValues.BRANDPRODUCT, [news, news])
  expect([await getBrandproducts(), await getRegions()]).toEqual([[], []])
  expect(alertQueue.getAll()).toHaveLength(2)
})

test('removes all data of the previous newspaper when the user selects another one', async () => {
  await files.makeFolder(`file://${DATA_DIR}`)
  await writeFile(`${DATA_DIR}/old-edition`, 'text')
  queryClient.setQueryData(['searchArticleList'], 'old articles')
  // Both extension points do nothing by default. These versions write to `actions`, so the test
  // can check when they run in relation to the dispatched actions. They stay registered for the
  // tests below.
  provide(endDownloads, async () => void actions.push({type: 'downloads end'})).register()
  provide(removeEditionsFromState, async () => void actions.push({type: 'editions are forgotten'})).register()
  await updateSelectedBrandproduct(news)
  expect(queryClient.getQueryData(['searchArticleList'])).toBeUndefined()
  expect(buildSettings).toMatchObject({
    BRAND: 'ZKN',
    API_ENDPOINT: `${backend.url}zkm-zkn-uat/`,
    WEBREADER: `${backend.url}web-zkn-x/`,
  })
  // The order matters: downloads end before anything is switched, and the new session starts only
  // after the old newspaper's data are gone from the state.
  expect(actions.map(({type}) => type)).toEqual([
    'downloads end',
    'CHANGE_BRANDPRODUCT',
    'FETCH_PROFILE_VALUE_SUCCESS',
    'FETCH_PROFILE_VALUE_RESET',
    'editions are forgotten',
    'FETCH_SESSION_START',
    'FETCH_SESSION_SUCCESS',
    // Requests for the profile values of the selected newspaper.
    'FETCH_PROFILE_VALUE_START',
    'FETCH_PROFILE_VALUE_START',
    'FETCH_PROFILE_VALUE_START',
  ])
  expect(Store.getState<WithUserInfo>()?.userInfo).toMatchObject({Brands: {value: news}, session: {isLoading: false}})
  expect(await pathExists(`${DATA_DIR}/old-edition`)).toBe(false)

  // Imitates a launch: the build settings are back at their defaults, while the store still knows
  // the selection and supplies the code to apply again.
  resetBrandproductSelection()
  expect(buildSettings.BRAND).toBe('ZKM')
  await loadSelectedBrandproduct()
  expect(buildSettings.BRAND).toBe('ZKN')
})

test('keeps the selected newspaper if the backend’s list lacks it for a while', async () => {
  await Store.dispatch(fetchProfileValueSuccess({type: EProfileValues.BRANDPRODUCT, value: news}))
  const request = getProfileValueRequests().find(({type}) => type === EProfileValues.BRANDPRODUCT)!
  await Store.dispatch(fetchProfileValueStart(request))
  const getSelection = () => Store.getState<WithUserInfo>()?.userInfo.Brands
  await vi.waitFor(() => expect(getSelection()?.isLoading).toBe(false))
  expect(getSelection()).toEqual({isLoading: false, value: news})
})

test('switches to another newspaper while the first session is still being opened', async () => {
  // The first delay is meant for the session opened here, the second for the one that the switch
  // opens. The second request starts later and takes longer, so the outdated reply arrives while
  // the new session is still pending.
  await backend.setFaults({path: 'OpenSession', delayMs: 300}, {path: 'OpenSession', delayMs: 400})
  void Store.dispatch(openSessionStart(true))
  // Waits until the first request has reached the backend, so that the switch really happens in
  // the middle of it.
  await vi.waitFor(async () => expect(await backend.takeCalls('OpenSession')).toHaveLength(1))
  expect(await updateSelectedBrandproduct(news)).toBe(true)
  expect(alertQueue.getAll()).toEqual([])
  expect(actions.map(({type}) => type)).not.toContain('SWITCH_ENVIRONMENTS')
})

test('resets the app if the selected newspaper has an invalid code', async () => {
  // The digit makes the code invalid. Both URLs are computed before either is assigned, so the
  // error leaves the settings as they were.
  await updateSelectedBrandproduct({...news, value: 'N3WS'})
  expect(buildSettings.API_ENDPOINT).toContain('-zkq-')
  expect(alertQueue.getAll()).toMatchObject([{message: expect.stringContaining('The News')}])
  // Downloads end before the code is used, but `CHANGE_BRANDPRODUCT` comes after it and is never
  // dispatched. The reset isn't awaited by the switch, so the test has to wait for it.
  await vi.waitFor(() => expect(actions).toEqual([{type: 'downloads end'}, {type: 'FULL_RESET'}]))
})

test('fetches the list of newspapers if the stored URL belongs to a release with a single newspaper', async () => {
  const defaultUrls = {apiUrl: `${backend.url}zkm-zkq/`, freeContentBucketUrl: `${backend.url}storage/`}
  await Store.dispatch(openSessionSuccess({appConfigData: {defaultUrls}}))
  // Counts the single entry that wraps the list, not the newspapers in it.
  expect(await getProfileValue(EProfileValues.BRANDPRODUCT)).toHaveLength(1)
})
