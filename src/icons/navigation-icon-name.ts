interface NavigationIcon {
  /** A route name. */
  navigationItem: string
  active?: boolean
  moreMenu?: boolean
}

/** Builds the names of navigation icons. Used both where icons are defined and where they are looked up. */
export function getNavigationItemIconName({navigationItem, active, moreMenu}: NavigationIcon): string {
  if (moreMenu) return `moreMenuNavigationItem${navigationItem}`
  return `${active ? 'activeNavigation' : 'navigation'}Item${navigationItem}`
}
