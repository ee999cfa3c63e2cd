import {EAppRouteName} from '#/core/navigation/routes'

/** Maps the route of a module (a tab of the app) to the route of its stack navigator. Other modules have no stack navigator. */
export const routeStackRenderMap: Readonly<Partial<Record<string, EAppRouteName>>> = {
  [EAppRouteName.KIOSK]: EAppRouteName.KIOSK_STACK_NAVIGATOR,
  [EAppRouteName.BOOKMARKS]: EAppRouteName.BOOKMARKS_STACK_NAVIGATOR,
  [EAppRouteName.SETTINGS]: EAppRouteName.SETTINGS_STACK_NAVIGATOR,
}

export const stackToRouteMap: Readonly<Partial<Record<string, EAppRouteName>>> = {
  [EAppRouteName.KIOSK_STACK_NAVIGATOR]: EAppRouteName.KIOSK,
  [EAppRouteName.BOOKMARKS_STACK_NAVIGATOR]: EAppRouteName.BOOKMARKS,
  [EAppRouteName.SETTINGS_STACK_NAVIGATOR]: EAppRouteName.SETTINGS,
}

/** Tabs with several screens have the name of their stack navigator. This returns the route of their main screen instead. */
export const getMainRouteOfTab = (tabName: string) =>
  (Object.hasOwn(stackToRouteMap, tabName) ? stackToRouteMap[tabName] : undefined) ?? tabName
