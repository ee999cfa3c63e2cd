/*
 * Tests the developer settings reducer, mostly through the selectors that the app reads it with.
 * `after` applies actions in order to the default state, so each test starts from the defaults and
 * shares nothing with the others.
 */
import {describe, expect, test} from 'vitest'

import {ERemoteConfigEnvironments} from '#/core/remote-config/environments'
import {reset} from '#/core/store/root-actions'

import * as settings from './developer-settings'
import {defaultDevSettingsState} from './developer-settings-defaults'
import * as select from './developer-settings-selectors'

const after = (...actions: Parameters<typeof settings.devSettingsReducer>[1][]) => ({
  devSettings: actions.reduce(settings.devSettingsReducer, defaultDevSettingsState),
})

test('ignores the developer settings if the user is not a developer', () => {
  const state = after(
    settings.setRemoteConfigEnvironment(ERemoteConfigEnvironments.UAT),
    settings.setRemoteConfigCacheTime(60_000),
  )
  // The reducer stores the values for everyone, and the selectors decide who sees them. The same
  // state therefore gives 12 hours (43,200,000 ms) to a normal user and one minute to a developer.
  const seenBy = (developer: boolean) => {
    const whole = {...state, userInfo: {session: {developer}}}
    return [select.selectRemoteConfigEnvironment(whole), select.selectRemoteConfigCacheTime(whole)]
  }
  expect(seenBy(false)).toEqual(['PROD', 43_200_000])
  expect(seenBy(true)).toEqual(['UAT', 60_000])
})

test('sets the same expiry time for the last URLs of all modules', () => {
  const expiry = select.selectExternalWebContentLastVisitedUrlExpire(
    after(settings.setExternalWebContentLastVisitedExpireTime(5)),
  )
  // The call without a key reads the setting for pages outside the tabs, which changes too.
  // `unknown` has no entry in the state, so its 60 minutes come from the configuration.
  expect([expiry('liveNews'), expiry('webBookmarks'), expiry(), expiry('unknown')]).toEqual([5, 5, 5, 60])
})

describe('environments of web content modules', () => {
  test('a batch update changes only the modules that it contains', () => {
    const {externalWebContentModules: modules, ...others} = after(
      settings.setBatchAvailableExternalWebContentEnvironments([
        {moduleKey: 'liveNews', externalWebContentEnvironments: ['a']},
        {moduleKey: 'latest', externalWebContentEnvironments: ['b', 'c']},
      ]),
    ).devSettings
    const {externalWebContentModules: before, ...othersBefore} = defaultDevSettingsState
    expect(modules).toEqual({
      ...before,
      liveNews: {...before.liveNews, externalWebContentEnvironments: ['a']},
      latest: {...before.latest, externalWebContentEnvironments: ['b', 'c']},
    })
    // Also proves that the environments outside the tabs stay untouched.
    expect(others).toEqual(othersBefore)
  })

  test('a selected environment applies to one module only', () => {
    const environment = select.selectExternalWebContentEnvironment(
      after(
        settings.setSelectedExternalWebContentEnvironment({externalWebContentEnvironment: '', moduleKey: 'puzzles'}),
        settings.setSelectedExternalWebContentEnvironment({externalWebContentEnvironment: 'qa3', moduleKey: 'latest'}),
        settings.setSelectedExternalWebContentEnvironment({externalWebContentEnvironment: 'staging'}),
      ),
    )
    // An empty selection counts as none, so `puzzles` gives "production". The action without a
    // `moduleKey` changes only the environment outside the tabs.
    expect([environment('puzzles'), environment('latest'), environment()]).toEqual(['production', 'qa3', 'staging'])
  })
})

test('keeps the developer settings after a full reset', () => {
  // The default is true, so a reset that restored the defaults would fail here.
  expect(after(settings.setEnableAdvertisement(false), reset()).devSettings.enableAdvertisement).toBe(false)
})

test('clears the debug session of the tag manager', () => {
  const session = {debugCode: 'x', version: '1'}
  const state = after(settings.setJentisDebugSession(session), settings.setJentisDebugSession(undefined))
  // The user must be a developer here. For others the selector returns undefined anyway, and the
  // test would pass even with the session still stored.
  expect(select.selectJentisDebugSession({...state, userInfo: {session: {developer: true}}})).toBeUndefined()
})
