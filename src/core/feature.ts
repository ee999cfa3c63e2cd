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
  /** Screens by route name, loaded when they are first opened. */
  screens?: Record<string, () => Promise<{default: ComponentType}>>
}
