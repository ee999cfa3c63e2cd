import type {AppModuleConfig} from '#/core/config/groups/navigation'

/**
 * The route parameters of a tab that displays a website: the tab's configuration, and the parameters of the link that opened it.
 */
export type WebModuleParams = Partial<AppModuleConfig> & {
  moduleKey?: string
  deepLinkPayload?: string
  deeplinkTimestamp?: string
  openedBy?: string
}

export const isOverlayModule = (route: {params?: object}) =>
  (route.params as {isOverlay?: unknown} | undefined)?.isOverlay === true
