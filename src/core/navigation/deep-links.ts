import type {Action} from '@reduxjs/toolkit'

import {createExtensionPoint} from '#/core/extension-points'
import type {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'

export interface DeeplinkRequest {
  /** An app link or a web link. */
  url: string
  /** Whether to send an analytics event if the link is one of the app's own. */
  sendAnalyticsEvent?: boolean
  appOpenedBy?: EAppOpenedBy
  appOpenedByDetails?: EAppOpenedByDetails
  /** Dispatches the Redux action that the link triggers, if any. Defaults to the `dispatch` of the Redux store. */
  dispatch?: (action: Action) => unknown
  /** Whether the app was launched with this link. */
  isAppLaunchUrl?: boolean
}

/** Handles every link that can navigate inside the app. */
export const filterDeeplinkUrl = createExtensionPoint('filterDeeplinkUrl', (_request: DeeplinkRequest): void => undefined)
