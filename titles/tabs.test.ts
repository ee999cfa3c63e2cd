import {expect, test, vi} from 'vitest'

import {defaultIcons} from '#/icons/default-icons'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

const titles = {
  quillet: () => Promise.all([import('./quillet/config'), import('./quillet/icons')]),
  showcase: () => Promise.all([import('./showcase/config'), import('./showcase/icons')]),
}

test.each([
  ['quillet', 'phone'],
  ['quillet', 'tablet'],
  ['showcase', 'phone'],
  ['showcase', 'tablet'],
] as const)('each tab of %s has its icons, and the address of its pages, on a %s', async (title, kind) => {
  vi.resetModules()
  Object.assign((await import('#/platform/device')).device, {kind})
  const [{config}, {clientIcons}] = await titles[title]()
  const names = config.modules!.flatMap(({screenRoute: navigationItem}) =>
    [true, false].map(active => getNavigationItemIconName({navigationItem, active})),
  )
  expect(names.filter(name => !(name in {...defaultIcons, ...clientIcons}))).toEqual([])

  const withAddress = config.externalWebContent!.defaultEnv!.map(({key}) => key)
  const keys = config.modules!.flatMap(module => (module.type === 'ewc' ? module.externalWebContentKey : []))
  expect(keys.filter(key => !withAddress.includes(key))).toEqual([])
})
