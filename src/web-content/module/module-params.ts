import type {AppModuleConfig} from '#/core/config/groups/navigation'

/** What a module's route carries: its record, and what a link adds. Without the record where no tab shows it. */
export type WebModuleParams = Partial<AppModuleConfig> & {
  moduleKey?: string
  deepLinkPayload?: string
  deeplinkTimestamp?: string
  openedBy?: string
}

export const isOverlayModule = (route: {params?: object}) =>
  (route.params as {isOverlay?: unknown} | undefined)?.isOverlay === true
