import {createExtensionPoint} from '#/core/extension-points'

import type {RouteParams} from './container'

/** Whether a URL may be displayed in the app's web views. */
export const validateUrl = createExtensionPoint('validateUrl', (_url: string) => false)

/** Nests the params of a link, so that a settings screen opens above the settings menu. */
export const nestSettingsDeeplinkParams = createExtensionPoint(
  'nestSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)
export const nestFlatSettingsDeeplinkParams = createExtensionPoint(
  'nestFlatSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)

/** Whether a settings screen isn't available to this user. */
export const isPaneUnavailable = createExtensionPoint('isPaneUnavailable', (_route: unknown) => false)
