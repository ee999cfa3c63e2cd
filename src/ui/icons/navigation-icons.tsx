import type {ComponentType} from 'react'

import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

import {themedIcon} from './themed-icon'

interface NavigationItem {
  navigationItem: string
  active?: boolean
}

const iconComponents = new Map<string, ComponentType>()

/** Returns the icon component of a tab, always the same one for the same tab, so that React doesn't remount it. */
export function navigationItemIconGenerator({navigationItem, active = false}: NavigationItem): ComponentType {
  const name = getNavigationItemIconName({navigationItem, active})
  const cachedIcon = iconComponents.get(name)
  if (cachedIcon) return cachedIcon
  const token = active ? 'ColorModuleiconFillActive' : 'ColorModuleiconFillInactive'
  const Icon = themedIcon(name, token, {ignoresColorProp: true})
  iconComponents.set(name, Icon)
  return Icon
}
