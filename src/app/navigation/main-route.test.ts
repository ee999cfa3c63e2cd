import {expect, test, vi} from 'vitest'

import {config} from '#/core/config/config'
import {EAppRouteName} from '#/core/navigation/routes'

const {TAB_NAVIGATOR, KIOSK, KIOSK_STACK_NAVIGATOR, VIEWER} = EAppRouteName
const kiosk = config.modules.filter(({screenRoute}) => screenRoute === KIOSK)

const tabs = (name: string, params?: object) => ({name: TAB_NAVIGATOR, state: {index: 0, routes: [{name, params}]}})
const params = {screen: 'Archive'}

test.each([
  ['several tabs', config.modules, tabs(KIOSK_STACK_NAVIGATOR), tabs(KIOSK_STACK_NAVIGATOR, params)],
  ['a single screen', kiosk, {name: KIOSK_STACK_NAVIGATOR}, {name: KIOSK_STACK_NAVIGATOR, params}],
])('builds the root stack of an app with %s', async (_title, modules, home, archive) => {
  config.modules = modules
  vi.resetModules()
  vi.doMock('#/core/config/config', () => ({config}))
  const {toMainRoute} = await import('./main-route')
  expect(toMainRoute({name: KIOSK})).toEqual(home)
  expect(toMainRoute(tabs(KIOSK_STACK_NAVIGATOR, params))).toEqual(archive)
  expect(toMainRoute({name: VIEWER, params})).toEqual({name: VIEWER, params})
})
