import type {ComponentType} from 'react'

import {createRegistry, type Provision} from './extension-points'
import type {Slice} from './store/slice'

/**
 * Describes one feature of the app. Each feature exports this object from its `feature.ts`, and `app/features.ts` lists them in
 * the order in which their sagas start.
 */
export interface Feature {
  /** Slices that this feature adds to the Redux state. */
  slices?: Slice[]
  /** Root saga of this feature. Starts as soon as the stored state has been loaded. */
  flow?: () => Generator
  /** Maps route names to screens. */
  screens?: Record<string, Screen>
  /** Implementations of extension points, entries of registries, and tasks for `appEvents`. */
  provides?: Provision[]
}

export interface Screen {
  /** Loaded when the screen is opened for the first time. The screen renders its own header (`#/ui/header/ScreenHeader`). */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
  load: () => Promise<{default: ComponentType<any>}>
  /** Whether the screen covers the whole window. Other screens are rendered in a tab or in the stack of another screen. */
  isFull: boolean
  /**
   * Required params: "text" for a string, "record" for an object. Links from outside the app can only pass strings, so they can't
   * open a screen that needs a "record".
   */
  needs?: Record<string, 'text' | 'record'>
  /**
   * Returns whether a link with these params may open the screen. Check the params carefully, because any web page or app can
   * send such a link.
   */
  opensByLink?: (params: Record<string, unknown>) => boolean
  /**
   * Set if the screen shows an edition or one of its articles. That edition must not be replaced or removed while the screen is
   * open.
   */
  shows?: 'edition' | 'article'
  /** The bar at the bottom of the screen, which the floating popup must not cover. */
  bottomBar?: 'actions' | 'article' | 'onboarding'
  /**
   * Screens with different ids are pushed on top of each other. Opening an id that is already in the stack navigates back to it.
   */
  getId?: (params: Record<string, unknown>) => string | undefined
  initialParams?: Record<string, unknown>
  /** `gestureEnabled`: whether a swipe from the edge closes the screen. `animation`: the transition when it opens. */
  options?: {gestureEnabled?: boolean; animation?: 'fade' | 'slide_from_bottom'}
}

type Task = () => unknown

/**
 * Events in the app's lifecycle. A feature adds a task with `provide(appEvents.left, …)`. If a task fails, the others still run.
 */
export const appEvents = {
  /** The root component is mounted. The stored state may still be loading. */
  started: createRegistry<Task>('started'),
  /** The stored state is loaded. The start gate, which hides the screens until the app is ready, is mounted. */
  stateLoaded: createRegistry<Task>('loaded'),
  /** The first screen is displayed. Work that this screen doesn't need should wait for this event. */
  shown: createRegistry<Task>('shown'),
  /** The app is launched for the first time after its installation. These tasks run before all other startup tasks. */
  installed: createRegistry<Task>('installed'),
  /** The user answered the consent dialog, now or in an earlier session. */
  consentAnswered: createRegistry<Task>('consentAnswered'),
  /** The app returned to the foreground. */
  returned: createRegistry<Task>('returned'),
  /** The app moved to the background. */
  left: createRegistry<Task>('left'),
}

/** Components that stay mounted next to the screens, such as players and modals. Some of them render nothing. */
export const globalComponents = createRegistry<ComponentType>('globalComponents')
