import {beforeAll, expect, test} from 'vitest'

import {articleActions} from '#/articles/viewer/article-actions'
import {startStore} from '#/backend/backend-fixture'
import {fetchTokensSuccess, openSessionSuccess, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {saveCredentials} from '#/card-lists/credentials/credentials-slice'
import {config} from '#/core/config/config'
import {broughtActions} from '#/core/config/groups/articles'
import {getTabRoute} from '#/core/navigation/modules'
import {getScreen} from '#/core/navigation/screen-of'
import {getOpenSeams} from '#/core/seam'
import {Store} from '#/core/store/store'
import {icons} from '#/icons/icon-set'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'
import {files} from '#/platform/files'

import {features} from './features'
import {joinFeatures} from './join-features'

joinFeatures(features)

test('whatever lower code asks for, a part above provides', () => expect(getOpenSeams()).toEqual([]))

test('each tab of the title has its screen and its icons', () => {
  const routes = config.modules.map(({screenRoute}) => screenRoute)
  expect(routes.filter(route => !getScreen(getTabRoute(route)))).toEqual([])
  const states = [{active: true}, {active: false}]
  const names = routes.flatMap(route => states.map(state => getNavigationItemIconName({navigationItem: route, ...state})))
  expect(names.filter(name => !icons[name])).toEqual([])
})

test('each button below an article that the viewer leaves to others is brought', () => {
  expect(new Set(articleActions().map(({name}) => name))).toEqual(new Set(broughtActions))
})

const slices = features.flatMap(feature => feature.slices ?? [])

beforeAll(() => startStore({slices}))

test('what signs a reader in, and says who he is, is sealed wherever the state keeps it', async () => {
  const token = {tokenName: 'news', token: 'geheim-token', expiresInSeconds: null, status: 'SUCCESS', statusMessage: ''}
  const reader = {subscriptionID: 1, subscriptionReference: 'geheim-reference', email: 'geheim@quillet.invalid'}
  await Store.dispatch(openSessionSuccess({sessionInfo: {sessionId: 'geheim-session'}, userData: {userID: 4711_0815}}))
  await Store.dispatch(validateSubscriptionSuccess(reader))
  await Store.dispatch(fetchTokensSuccess({tokenResource: 'news', tokens: [token]}))
  await Store.dispatch(saveCredentials([{type: 'cookie', secret: 'geheim-secret'}]))
  expect(JSON.stringify(Store.getState()).match(/geheim-\w+/g)).toEqual(expect.arrayContaining(['geheim-token', 'geheim-secret']))

  await Store.flushPersistor()
  const stored = await files.readText(`${files.documentsFolder}persistStore/persist-persisted`)
  expect(stored).toContain('contentPackagePublications')
  expect(stored).not.toMatch(/geheim|47110815/)
})

test('no plain slice has a place for a secret', () => {
  const plain = slices.filter(({stored}) => stored === 'plain')
  const state = Object.fromEntries(plain.map(({name, reducer}) => [name, reducer(undefined, {type: 'DEFAULTS'})]))
  const names: string[] = []
  JSON.stringify(state, (name, value) => {
    names.push(name)
    return value
  })
  expect(names.filter(name => /token|secret|password|credential|cookie|session|e-?mail/i.test(name))).toEqual([])
})
