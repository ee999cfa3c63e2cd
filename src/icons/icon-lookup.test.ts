import {expect, it} from 'vitest'

import {config} from '#/core/config/config'
import {getMoreMenuNavigationItemIcon, getNavigationItemIcon, getShortcutsIcon} from '#/icons/icon-lookup'
import {icons} from '#/icons/icon-set'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

it.each([
  [{navigationItem: 'Settings', moreMenu: true, active: true}, 'moreMenuNavigationItemSettings'],
  [{navigationItem: 'Home'}, 'navigationItemHome'],
  [{navigationItem: 'More', active: true}, 'activeNavigationItemMore'],
])('%j is named %s', (item, name) => expect(getNavigationItemIconName(item)).toBe(name))

it.each([
  ['SettingsStackNavigator', 'moreMenuNavigationItemSettings'],
  ['Home', 'moreMenuNavigationItemHome'],
  ['ExternalWebContentLatest', 'activeNavigationItemExternalWebContentLatest'],
  ['Unknown', 'none'],
])('the More menu shows %s with %s', (name, icon) => expect(getMoreMenuNavigationItemIcon(name)).toBe(icons[icon]))

it.each([
  ['saved-articles', 'shortcutsSavedArticles'],
  ['SEARCH', 'shortcutsSearch'],
  ['tv-guide', 'none'],
  ['', 'none'],
])('the shortcut "%s" shows %s', (key, icon) => expect(getShortcutsIcon(key)).toBe(icons[icon]))

it('has both icons of every module that the title can put into the tab bar', () => {
  for (const {screenRoute} of config.modules) {
    expect(getNavigationItemIcon({navigationItem: screenRoute}), screenRoute).toBeDefined()
    expect(getNavigationItemIcon({navigationItem: screenRoute, active: true}), screenRoute).toBeDefined()
  }
})
