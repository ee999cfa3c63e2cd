import type {Action} from '@reduxjs/toolkit'

import type {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {createSeam} from '#/core/seam'

export interface DeeplinkRequest {
  /** The link as it was delivered. */
  url: string
  /** Reports the move where the link is one of the application's own. */
  sendAnalyticsEvent?: boolean
  appOpenedBy?: EAppOpenedBy
  appOpenedByDetails?: EAppOpenedByDetails
  /** Where signing in and out is dispatched; the state store when absent. */
  dispatch?: (action: Action) => unknown
  /** The link with which the application was launched. */
  isAppLaunchUrl?: boolean
}

/** The one entry for every link that should move the reader somewhere inside the application. */
export const filterDeeplinkUrl = createSeam('filterDeeplinkUrl', (_request: DeeplinkRequest): void => undefined)
