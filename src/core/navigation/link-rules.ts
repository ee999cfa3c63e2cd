import type {RouteParams} from './container'

/** What the parts behind a route say about links that lead there. Each is registered by its owner. */
interface LinkRules {
  /** Whether an address may be shown inside the application's own pages. */
  validateUrl: (url: string) => boolean
  /** Nests the params of a link so that a settings pane opens above the settings menu. */
  nestSettingsDeeplinkParams: (route: string, params: RouteParams) => RouteParams
  nestFlatSettingsDeeplinkParams: (route: string, params: RouteParams) => RouteParams
}

export const linkRules: LinkRules = {
  validateUrl: () => false,
  nestSettingsDeeplinkParams: (_route, params) => params,
  nestFlatSettingsDeeplinkParams: (_route, params) => params,
}

export const registerLinkRules = (rules: Partial<LinkRules>) => void Object.assign(linkRules, rules)
