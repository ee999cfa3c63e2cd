import {expect, test} from 'vitest'

import {articleActions} from '#/articles/viewer/article-actions'
import {config} from '#/core/config/config'
import {broughtActions} from '#/core/config/groups/articles'
import {getTabRoute} from '#/core/navigation/modules'
import {getScreen} from '#/core/navigation/screen-of'
import {getOpenSeams} from '#/core/seam'
import {icons} from '#/icons/icon-set'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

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
