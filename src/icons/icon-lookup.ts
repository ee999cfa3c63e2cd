import {getMainRouteOfTab} from '#/core/navigation/stack-routes'
import type {IconFunction} from '#/icons/icon-function'
import {icons} from '#/icons/icon-set'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

export const getNavigationItemIcon = (item: Parameters<typeof getNavigationItemIconName>[0]): IconFunction | undefined =>
  icons[getNavigationItemIconName(item)]

/** The icon of a row in the More menu. `name` is a route, or the stack navigator that contains it. */
export function getMoreMenuNavigationItemIcon(name: string): IconFunction | undefined {
  const navigationItem = getMainRouteOfTab(name)
  return getNavigationItemIcon({navigationItem, moreMenu: true}) ?? getNavigationItemIcon({navigationItem, active: true})
}

/** The icon of a shortcut, for example `shortcutsSavedArticles` for the key "saved-articles". */
export function getShortcutsIcon(key: string): IconFunction | undefined {
  const words = key.split('-').map(word => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
  return icons[`shortcuts${words.join('')}`]
}
