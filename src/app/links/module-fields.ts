/*
 * Removes from a link's parameters those that a tab's configuration sets. The type of the table
 * makes compilation fail if a field of `AppModuleConfig` has no entry.
 */
import type {AppModuleConfig} from '#/core/config/groups/navigation'
import type {RouteParams} from '#/core/navigation/container'

/** Parameters that come from the configuration of a tab. Links must not override them. */
const moduleFields: Record<keyof AppModuleConfig | 'rootScreenName', true> = {
  type: true,
  title: true,
  screenRoute: true,
  rootScreenName: true,
  externalWebContentKey: true,
  authTokenResource: true,
  isOverlay: true,
  disableReload: true,
  disableRootInjectionInHistory: true,
  iOSSwipeGesturesEnabled: true,
  moreMenuBehavior: true,
  header: true,
  cardlists: true,
  folviaConfig: true,
}

/**
 * Returns a new object. `Object.hasOwn` keeps a parameter named `constructor`, which `in` would
 * drop.
 */
export const withoutModuleFields = (params: RouteParams): RouteParams =>
  Object.fromEntries(Object.entries(params).filter(([name]) => !Object.hasOwn(moduleFields, name)))
