import type {AppModuleConfig} from '#/core/config/groups/navigation'

/** The route parameters of a module: its configuration if it has a tab, and the parameters of a link. */
export type WebModuleParams = Partial<AppModuleConfig> & {
  moduleKey?: string
  deepLinkPayload?: string
  deeplinkTimestamp?: string
  openedBy?: string
}

export const isOverlayModule = (route: {params?: object}) =>
  (route.params as {isOverlay?: unknown} | undefined)?.isOverlay === true
