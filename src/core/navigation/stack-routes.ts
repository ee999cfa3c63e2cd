import {EAppRouteName} from '#/core/navigation/routes'

/** Module routes that are shown inside a stack navigator of their own, under the name of that stack. */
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
