import type {Reducer} from '@reduxjs/toolkit'
import type {ComponentType} from 'react'

/**
 * How a part joins the application: its folder describes itself in one `feature.ts`, and `app/features.ts` lists
 * these in the order in which their flows start.
 */
export interface Feature {
  /** Slices of the state tree, by the name under which they are stored. */
  reducers?: Record<string, Reducer>
  /** The long-running flow that watches this part's actions; started once the stored state is loaded. */
  flow?: () => Generator
  /** Screens by route name. */
  screens?: Record<string, Screen>
  /** Drawn beside the screens as long as the navigators stand: players, modals, duties without a look. */
  hosts?: ComponentType[]
  /** What this part does at fixed moments of the application's life. */
  moments?: Partial<Record<Moment, () => unknown>>
}

export interface Screen {
  /** Loaded when the screen is first opened. It draws its own header (`#/ui/header/ScreenHeader`). */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
  load: () => Promise<{default: ComponentType<any>}>
  /** Screens with different identities open above each other; one that is open already is gone back to. */
  getId?: (params: Record<string, unknown>) => string | undefined
  /** Whether a swipe from the edge leaves it, and how it comes and goes. */
  options?: {gestureEnabled?: boolean; animation?: 'fade'}
}

export type Moment =
  /** The root stands; the stored state may still be loading. */
  | 'started'
  /** The start gate stands, the stored state is loaded. */
  | 'loaded'
  /** The first start after the installation, before anything else of the opening. */
  | 'installed'
  /** The reader answered the question for consent, or had done so before. */
  | 'consentAnswered'
  /** The remote configuration was read: at the start and after every return. */
  | 'configured'
  /** Back from the background. */
  | 'returned'
  /** Into the background. */
  | 'left'
