import {createEmitter} from '#/platform/subscription'

import {registerCurrentRoute} from './current-route'

export type RouteParams = Record<string, unknown>

export interface NavigationRoute {
  name: string
  key?: string
  params?: object
  /** A route that is itself a navigator. */
  state?: NavigationState
}

export interface NavigationState {
  key?: string
  index?: number
  routes: NavigationRoute[]
}

/** The one navigation container, as code outside the screens sees it. */
export interface NavigationContainer {
  isReady: () => boolean
  getRootState: () => NavigationState | undefined
  getCurrentRoute: () => {name: string; params?: object} | undefined
  /** Goes back to the route where it is open already, else opens it. */
  navigate: (name: string, params?: RouteParams) => void
  /** Replaces the whole history. A route that comes with its key stays as it is. */
  reset: (state: {index: number; routes: NavigationRoute[]}) => void
}

/** Screens have opened or closed. */
export const routesChanged = createEmitter<void>()

let container: NavigationContainer | undefined

export function registerNavigationContainer(next: NavigationContainer) {
  container = next
  registerCurrentRoute(() => (next.isReady() ? next.getCurrentRoute() : undefined))
}

/** Absent until the navigators stand. */
export const readyContainer = () => (container?.isReady() ? container : undefined)
