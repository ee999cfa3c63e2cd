import type {ComponentType} from 'react'

import {createRegistry, type Provision} from './seam'
import type {Slice} from './store/slice'

/**
 * How a part joins the application: its folder describes itself in one `feature.ts`, and `app/features.ts` lists
 * these in the order in which their flows start.
 */
export interface Feature {
  /** Its parts of the state tree. */
  slices?: Slice[]
  /** The long-running flow that watches this part's actions; started once the stored state is loaded. */
  flow?: () => Generator
  /** Screens by route name. */
  screens?: Record<string, Screen>
  /** What it does for code that lies below it, for other parts, and at fixed moments. */
  provides?: Provision[]
}

export interface Screen {
  /** Loaded when the screen is first opened. It draws its own header (`#/ui/header/ScreenHeader`). */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
  load: () => Promise<{default: ComponentType<any>}>
  /** It covers the whole screen. Others stand in a tab, or in the stack of another screen. */
  isFull: boolean
  /**
   * Params without which there is nothing to draw. Links from outside carry texts only: one that lacks a "text" is
   * refused, and a screen that needs a "record" can't be opened by a link at all.
   */
  needs?: Record<string, 'text' | 'record'>
  /** Any page and any application may send a link: whether one with these params may open the screen. */
  opensByLink?: (params: Record<string, unknown>) => boolean
  /** It shows an edition, or an article of one: an edition on the screen is neither replaced nor removed. */
  shows?: 'edition' | 'article'
  /** What it has at its bottom, where the floating popup must not lie. */
  bottomBar?: 'actions' | 'article' | 'onboarding'
  /** Screens with different identities open above each other; one that is open already is gone back to. */
  getId?: (params: Record<string, unknown>) => string | undefined
  initialParams?: Record<string, unknown>
  /** Whether a swipe from the edge leaves it, and how it comes and goes. */
  options?: {gestureEnabled?: boolean; animation?: 'fade' | 'slide_from_bottom'}
}

type Duty = () => unknown

/** Fixed moments of the application's life, for `provide(appEvents.left, …)`. A duty that fails holds up nobody. */
export const appEvents = {
  /** The root stands; the stored state may still be loading. */
  started: createRegistry<Duty>('started'),
  /** The start gate stands, the stored state is loaded. */
  loaded: createRegistry<Duty>('loaded'),
  /** The first screen stands. What isn't needed for it waits until now. */
  shown: createRegistry<Duty>('shown'),
  /** The first start after the installation, before anything else of the opening. */
  installed: createRegistry<Duty>('installed'),
  /** The reader answered the question for consent, or had done so before. */
  consentAnswered: createRegistry<Duty>('consentAnswered'),
  /** Back from the background. */
  returned: createRegistry<Duty>('returned'),
  /** Into the background. */
  left: createRegistry<Duty>('left'),
}

/** Drawn beside the screens as long as the navigators stand: players, modals, duties without a look. */
export const hosts = createRegistry<ComponentType>('hosts')
