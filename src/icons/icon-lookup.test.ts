/*
 * Checks that routes and shortcut keys lead to the right icon names, comparing the icon functions
 * themselves and not their markup.
 */
import {expect, it} from 'vitest'

import {config} from '#/core/config/config'
import {getMoreMenuNavigationItemIcon, getNavigationItemIcon, getShortcutsIcon} from '#/icons/icon-lookup'
import {icons} from '#/icons/icon-set'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

// The first row shows that `moreMenu` takes precedence over `active`.
it.each([
  [{navigationItem: 'Settings', moreMenu: true, active: true}, 'moreMenuNavigationItemSettings'],
  [{navigationItem: 'Home'}, 'navigationItemHome'],
  [{navigationItem: 'More', active: true}, 'activeNavigationItemMore'],
])('maps the navigation item %j to the icon name %s', (item, name) => expect(getNavigationItemIconName(item)).toBe(name))

// The third route has no icon of its own for the More menu, so its active tab icon is used. The
// name 'none' stands for no icon: looking it up gives `undefined`.
it.each([
  ['SettingsStackNavigator', 'moreMenuNavigationItemSettings'],
  ['Home', 'moreMenuNavigationItemHome'],
  ['ExternalWebContentLatest', 'activeNavigationItemExternalWebContentLatest'],
  ['Unknown', 'none'],
])('maps the route %s in the More menu to the icon %s', (name, icon) =>
  expect(getMoreMenuNavigationItemIcon(name)).toBe(icons[icon]),
)

// 'SEARCH' shows that capitals after the first letter are lowered.
it.each([
  ['saved-articles', 'shortcutsSavedArticles'],
  ['SEARCH', 'shortcutsSearch'],
  ['tv-guide', 'none'],
  ['', 'none'],
])('maps the shortcut "%s" to the icon %s', (key, icon) => expect(getShortcutsIcon(key)).toBe(icons[icon]))

it('every configured tab has an active and an inactive icon', () => {
  // The route is passed as the message, so a failure names the tab without an icon.
  for (const {screenRoute} of config.modules) {
    expect(getNavigationItemIcon({navigationItem: screenRoute}), screenRoute).toBeDefined()
    expect(getNavigationItemIcon({navigationItem: screenRoute, active: true}), screenRoute).toBeDefined()
  }
})
