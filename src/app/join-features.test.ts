import {expect, test} from 'vitest'

import {config} from '#/core/config/config'
import {getTabRoute} from '#/core/navigation/modules'
import {getScreen} from '#/core/navigation/screen-of'
import {getOpenSeams} from '#/core/seam'

import {features} from './features'
import {joinFeatures} from './join-features'

joinFeatures(features)

test('whatever lower code asks for, a part above provides', () => expect(getOpenSeams()).toEqual([]))

test('each tab of the title has its screen', () => {
  const routes = config.modules.map(({screenRoute}) => getTabRoute(screenRoute))
  expect(routes.filter(route => !getScreen(route))).toEqual([])
})
