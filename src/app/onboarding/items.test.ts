import {beforeAll, expect, test} from 'vitest'

import {getInitialRoute} from '#/app/navigation/initial-route'
import {startStore} from '#/backend/backend-fixture'
import {EProfileValues} from '#/backend/user/user-enums'
import {fetchProfileValueSuccess, userInfoReset} from '#/backend/user/user-info-actions'
import {config} from '#/core/config/config'
import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {EAppRouteName} from '#/core/navigation/routes'
import {reset} from '#/core/store/root-actions'
import {Store} from '#/core/store/store'

import {appNavigationSlice, finishedOnboardingFlow} from './app-navigation-slice'
import {getOnboardingItemNames, isSkippable, shouldShowTitle} from './items'

const {BRANDPRODUCT_SELECTION, REGION_SELECTION} = EPlatformOnboardingItemName
const chosen = {value: 'ZKQ', description: 'The Quillet', category: 'Newspapers'}

beforeAll(async () => {
  await startStore({slices: [appNavigationSlice]})
  config.onboarding.types.choice = {items: [{name: BRANDPRODUCT_SELECTION}, {name: 'StaticWelcome'}]}
})

test.each([
  {isFinished: false, multiTitleApp: false, hasTitle: false, asks: true},
  {isFinished: false, multiTitleApp: true, hasTitle: false, asks: true},
  {isFinished: false, multiTitleApp: true, hasTitle: true, asks: false},
  {isFinished: true, multiTitleApp: false, hasTitle: false, asks: false},
  {isFinished: true, multiTitleApp: true, hasTitle: false, asks: true},
  {isFinished: true, multiTitleApp: true, hasTitle: true, asks: false},
])('asks the user to select a newspaper only if necessary: %o', async ({isFinished, multiTitleApp, hasTitle, asks}) => {
  config.brandproduct.multiTitleApp = multiTitleApp
  await Store.dispatch(reset())
  if (isFinished) await Store.dispatch(finishedOnboardingFlow())
  await Store.dispatch(hasTitle ? fetchProfileValueSuccess({type: EProfileValues.BRANDPRODUCT, value: chosen}) : userInfoReset())
  expect(getOnboardingItemNames('choice')).toEqual(asks ? [BRANDPRODUCT_SELECTION, 'StaticWelcome'] : ['StaticWelcome'])
})

test.each([
  {pages: [BRANDPRODUCT_SELECTION], hasTitle: true, isDone: true},
  {pages: [BRANDPRODUCT_SELECTION], hasTitle: false, isDone: false},
  {pages: [BRANDPRODUCT_SELECTION, REGION_SELECTION], hasTitle: true, isDone: false},
  {pages: [REGION_SELECTION], multiTitleApp: false, isDone: false},
  {pages: [REGION_SELECTION], multiTitleApp: false, skippable: true, isDone: true},
  {pages: [], hasTitle: false, isDone: true},
  {pages: [BRANDPRODUCT_SELECTION], hasTitle: true, isEnded: true, isDone: true},
  {pages: [BRANDPRODUCT_SELECTION, 'StaticWelcome'], hasTitle: true, isEnded: true, isDone: false},
])('selects the initial screen for the onboarding state %o', async options => {
  const {pages, multiTitleApp = true, skippable = false, hasTitle, isEnded, isDone} = options
  Object.assign(config.brandproduct, {multiTitleApp})
  Object.assign(config.region, {multiRegionApp: true})
  config.onboarding.types.default.items = pages.map(name => ({name, skippable}))
  await Store.dispatch(reset())
  if (!isEnded) await Store.dispatch(finishedOnboardingFlow())
  if (hasTitle) await Store.dispatch(fetchProfileValueSuccess({type: EProfileValues.BRANDPRODUCT, value: chosen}))
  expect(getInitialRoute()).toBe(isDone ? EAppRouteName.TAB_NAVIGATOR : EAppRouteName.ONBOARDING_NAVIGATOR)
})

test('the options of an onboarding page override those of its flow', () => {
  const page = {name: 'StaticWelcome'}
  config.onboarding.types.choice = {items: [page], skippable: true, skipPosition: 'top', showTitle: false}
  expect([isSkippable('choice', page, 'top'), isSkippable('choice', page, 'bottom')]).toEqual([true, false])
  expect(isSkippable('choice', {...page, skippable: false}, 'top')).toBe(false)
  expect([shouldShowTitle('choice', page), shouldShowTitle('choice', {...page, showTitle: true})]).toEqual([false, true])
  expect([isSkippable('unknown', page, 'top'), shouldShowTitle('unknown', page), getOnboardingItemNames('unknown')]).toEqual([
    false,
    false,
    [],
  ])
})
