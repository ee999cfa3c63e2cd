import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createRegistry} from '#/core/extension-points'
import type {RouteParams} from '#/core/navigation/container'
import type {LoadComponent} from '#/ui/navigation/lazy-component'

/** A pane of the settings. Each one is registered by a `feature.ts`. */
export interface SettingsPane {
  /** The route that opens the pane. */
  route: string
  /** The title above the pane on phones. Defaults to the title of the settings. */
  title?: (params: RouteParams) => string
  /** Undefined if the menu entries perform an action instead of opening a pane. */
  load?: LoadComponent
  /** The menu entries for this pane. */
  rows?: () => MenuRow[]
  isForDevelopers?: boolean
}

export interface MenuRow {
  /** The block of the menu, and the position within it. */
  place: [block: number, position: number]
  label: string
  params?: RouteParams
  /** Shown when the user presses the entry while offline. Undefined if the entry works offline. */
  offlineMessage?: string
  event?: EAnalyticsEvent
  /** Called instead of opening the pane. */
  onPress?: () => void
  /** Called each time the menu is rendered. */
  isShown?: (facts: MenuFacts) => boolean
}

interface MenuFacts {
  isDeveloper: boolean
  hasExternalLinks: boolean
}

export const settingsPanes = createRegistry<SettingsPane>('settingsPanes')

export const findPane = (route: unknown) => settingsPanes().find(pane => pane.load && pane.route === route)
