interface NavigationIcon {
  /** The value of a route name. */
  navigationItem: string
  active?: boolean
  moreMenu?: boolean
}

/** Sets and lookups both build the names of navigation icons here, so that they always agree. */
export function getNavigationItemIconName({navigationItem, active, moreMenu}: NavigationIcon): string {
  if (moreMenu) return `moreMenuNavigationItem${navigationItem}`
  return `${active ? 'activeNavigation' : 'navigation'}Item${navigationItem}`
}
