import {readdirSync, readFileSync} from 'node:fs'

import {beforeAll, expect, test} from 'vitest'

import {articleActions} from '#/articles/viewer/article-actions'
import {startStore} from '#/backend/backend-fixture'
import {fetchTokensSuccess, openSessionSuccess, validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {saveCredentials} from '#/card-lists/credentials/credentials-slice'
import {registeredActions} from '#/core/config/groups/articles'
import {getUnimplementedPoints} from '#/core/extension-points'
import {getScreen} from '#/core/navigation/get-screen'
import {getTabRoute} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {secretWords} from '#/core/store/slice'
import {Store} from '#/core/store/store'
import {files} from '#/platform/files'
import {findSettingsPage} from '#/settings/panes'

import {features} from './features'
import {joinFeatures} from './join-features'

joinFeatures(features)

test('every extension point and registry has an implementation', () => expect(getUnimplementedPoints()).toEqual([]))

test('every route has a screen', () => {
  const drawnOtherwise: string[] = [EAppRouteName.TAB_NAVIGATOR, EAppRouteName.MORE, EAppRouteName.LOADING]
  const routes = Object.values(EAppRouteName).filter(route => !getScreen(getTabRoute(route)) && !findSettingsPage(route))
  expect(routes.filter(route => !drawnOtherwise.includes(route))).toEqual([])
})

test('every article action that the viewer uses has an implementation', () => {
  expect(new Set(articleActions().map(({name}) => name))).toEqual(new Set(registeredActions))
})

const slices = features.flatMap(feature => feature.slices ?? [])

test('every Redux slice belongs to a feature', () => {
  const code = readdirSync('src', {recursive: true, encoding: 'utf8'}).filter(file => /(?<!\.test)\.ts$/.test(file))
  const defined = code.flatMap(file => [...readFileSync(`src/${file}`, 'utf8').matchAll(/= defineSlice\(\{\s*name: '(\w+)'/g)])
  expect(slices.map(({name}) => name).sort()).toEqual(defined.map(([, name]) => name).sort())
})

beforeAll(() => startStore({slices}))

test('encrypts stored credentials and personal data', async () => {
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

const isSecret = new RegExp(secretWords.join('|'), 'i')

test('Redux slices that are stored unencrypted contain no secrets', () => {
  const plain = slices.filter(({stored}) => stored === 'unencrypted')
  const state = Object.fromEntries(plain.map(({name, reducer}) => [name, reducer(undefined, {type: 'DEFAULTS'})]))
  const names: string[] = []
  JSON.stringify(state, (name, value) => {
    names.push(name)
    return value
  })
  expect(names.filter(name => isSecret.test(name))).toEqual([])
})
