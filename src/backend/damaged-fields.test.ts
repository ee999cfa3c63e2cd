import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {getPublicationList} from '#/backend/data-service'
import {getProfileValueRequests} from '#/backend/flows/profile-values-flow'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {validateSubscription} from '#/backend/login/validate-subscription'
import {getBrandproducts, getRegions} from '#/backend/profile-lists'
import {pascalize} from '#/backend/requests/key-case'
import {asyncOpenSession} from '#/backend/session/async-open-session'
import {SessionManager} from '#/backend/session/session-manager'
import {EAuthenticationProvider, EProfileValues} from '#/backend/user/user-enums'
import {fetchProfileValueStart, fetchProfileValueSuccess} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {EReadingFormat} from '#/core/config/reading-formats'
import {type Damage, damageEach, damages} from '#/core/damage-fixture'
import {Store} from '#/core/store/store'
import {alertQueue} from '#/platform/alert-queue'
import {buildSettings} from '#/platform/build-settings'

let backend: Awaited<ReturnType<typeof startBackend>>
let actions: {type: string}[]
const userInfo = () => Store.getState<WithUserInfo>()!.userInfo

const region = {value: 'ORBZKMREP', description: 'National'}
const title = {value: 'ZKQ', description: 'The Quillet', category: 'Newspapers'}

beforeAll(async () => {
  backend = await startBackend()
  // The text between the first two hyphens of the URL is the newspaper's code.
  buildSettings.API_ENDPOINT = `${backend.url}zkm-zkq-live/`
  config.brandproduct.multiTitleApp = true
  config.region.multiRegionApp = true
  ;({actions} = await startStore({flow: userSessionRootFlow}))
  await Store.dispatch(fetchProfileValueSuccess({type: EProfileValues.REGION, value: region}))
  await Store.dispatch(fetchProfileValueSuccess({type: EProfileValues.BRANDPRODUCT, value: title}))
  await asyncOpenSession(true)
})
beforeEach(() => void (actions.length = 0))
afterAll(() => backend.close())

const logIn = () => validateSubscription('', 'ida@quillet.invalid', 'night train', 'ZKQ', EAuthenticationProvider.EMAIL)

test.each(damages)('recovers from a session response in which a field is %s', {timeout: 60_000}, async (_name, damage) => {
  const before = userInfo()
  const answer = pascalize(await SessionManager.open()) as object
  for (const [field, body] of damageEach(answer, damage)) {
    await backend.setFaults({path: 'OpenSession', body})
    await asyncOpenSession(true).catch(() => undefined)
    await backend.setFaults()
    // Simulates a restart of the app.
    SessionManager.reset()
    await asyncOpenSession(false)
    const {userId, baseApiUrl} = userInfo().session
    expect([field, baseApiUrl]).toEqual([field, before.session.baseApiUrl])
    await getPublicationList(region.value, false, userId!, EReadingFormat.REPLICA)
    // The first attempt may fail if the session is refused.
    await logIn().catch(logIn)
  }
  expect(actions.map(({type}) => type)).not.toContain('SWITCH_ENVIRONMENTS')
  expect(userInfo()).toMatchObject({Regio: before.Regio, Brands: before.Brands, user: {loggedIn: false}})
})

test.each(damages)('never logs in the wrong user if a field of the login response is %s', async (_name, damage) => {
  const {email: _email, ...login} = await logIn()
  for (const [field, body] of damageEach(pascalize(login) as object, damage)) {
    await backend.setFaults({path: 'Validate_Subscription', body})
    const {subscriptionID} = await logIn().catch(() => login)
    expect([field, subscriptionID]).toEqual([field, login.subscriptionID])
  }
})

const brands = JSON.stringify({
  categories: [
    {label: title.category, brands: [{label: title.description, name: title.value}]},
    {label: 'Weeklies', brands: [{label: 'Sunday', name: 'ZKS'}]},
  ],
})

const lists = {
  [EProfileValues.REGION]: (damage: Damage) => damageEach([{Value: 'OTHER'}, {Value: region.value}], damage),
  *[EProfileValues.BRANDPRODUCT](damage: Damage): ReturnType<typeof damageEach> {
    yield* damageEach([{Value: brands}], damage)
    for (const [field, body] of damageEach(JSON.parse(brands), damage)) yield [field, [{Value: JSON.stringify(body)}]]
  },
}

/** Fetches a profile value with the same request that the app sends at each launch. */
async function fetchValue(type: EProfileValues) {
  await Store.dispatch(fetchProfileValueStart(getProfileValueRequests().find(request => request.type === type)!))
  await expect.poll(() => userInfo()[type]?.isLoading).toBe(false)
}

test.each(
  [EProfileValues.REGION, EProfileValues.BRANDPRODUCT].flatMap(type =>
    damages.slice(0, 4).map(([name, damage]) => ({type, name, damage})),
  ),
)('keeps the selected value of $type if a field of the response is $name', async ({type, damage}) => {
  await fetchValue(type)
  const getChoices = async () =>
    (await (type === EProfileValues.REGION ? getRegions() : getBrandproducts())).map(one => one.value)
  const choices = await getChoices()
  const {value} = userInfo()[type]!
  for (const [field, body] of lists[type as keyof typeof lists](damage)) {
    await backend.setFaults({path: type, body})
    await fetchValue(type)
    expect([field, userInfo()[type]!.value?.value, await getChoices()]).toEqual([field, value!.value, choices])
  }
  await backend.setFaults()
  await fetchValue(type)
  expect([userInfo()[type]!.value, await getChoices()]).toEqual([value, choices])
  expect(alertQueue.getAll()).toEqual([])
})

test('removes the selected region if a valid list no longer contains it', async () => {
  await backend.setFaults({path: EProfileValues.REGION, body: [{Value: 'OTHER', Description: 'Other'}]})
  await fetchValue(EProfileValues.REGION)
  expect([userInfo().Regio.value, (await getRegions()).length]).toEqual([undefined, 1])
})
