import {createEmitter} from '#/platform/subscription'

import {registerCurrentRoute} from './current-route'

export type RouteParams = Record<string, unknown>

export interface NavigationRoute {
  name: string
  key?: string
  params?: object
  /** Set if the route is itself a navigator. */
  state?: NavigationState
}

export interface NavigationState {
  key?: string
  index?: number
  routes: NavigationRoute[]
}

/** The part of the navigation container that is used outside React. */
export interface NavigationContainer {
  isReady: () => boolean
  getRootState: () => NavigationState | undefined
  getCurrentRoute: () => {name: string; params?: object} | undefined
  /** Navigates back to the route if it is already open, or else opens it. */
  navigate: (name: string, params?: RouteParams) => void
  /** Replaces the whole navigation state. Routes that are passed with their key are kept as they are. */
  reset: (state: {index: number; routes: NavigationRoute[]}) => void
}

/** Emitted when screens have opened or closed. */
export const routesChanged = createEmitter<void>()

let container: NavigationContainer | undefined

export function registerNavigationContainer(newContainer: NavigationContainer) {
  container = newContainer
  registerCurrentRoute(() => (newContainer.isReady() ? newContainer.getCurrentRoute() : undefined))
}

/** Returns undefined until the navigators are mounted. */
export const getReadyContainer = () => (container?.isReady() ? container : undefined)
