import {EAppRouteName} from '#/core/navigation/routes'

/** Modules (the app's tabs) with their own stack navigator, and the route of that navigator. */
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
