import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createRegistry} from '#/core/extension-points'
import type {RouteParams} from '#/core/navigation/container'
import type {LoadComponent} from '#/ui/navigation/lazy-component'

/**
 * A settings page with its menu entries. On phones it is a screen of its own; on tablets it is a pane beside the menu. Each
 * feature registers its pages in its `feature.ts`.
 */
export interface SettingsPane {
  /** Name of the route that opens the page. */
  route: string
  /** Title in the header on phones. Defaults to the title of the settings. */
  title?: (params: RouteParams) => string
  /** Loads the component. Undefined if the menu entries run an action instead of opening a page. */
  load?: LoadComponent
  /** Returns the menu entries. Most pages have one. */
  rows?: () => MenuRow[]
  isForDevelopers?: boolean
}

export interface MenuRow {
  /** The entry's position in the menu: the number of the block, and the position within that block. */
  place: [block: number, position: number]
  label: string
  params?: RouteParams
  /** Message for users who press the entry while offline. Undefined if the page works offline. */
  offlineMessage?: string
  event?: EAnalyticsEvent
  /** If set, a press on the entry calls this function instead of opening the page. */
  onPress?: () => void
  /** Whether to display the entry. Called on each render of the menu. */
  isShown?: (conditions: MenuConditions) => boolean
}

interface MenuConditions {
  isDeveloper: boolean
  hasExternalLinks: boolean
}

export const settingsPanes = createRegistry<SettingsPane>('settingsPanes')

export const findSettingsPage = (route: unknown) => settingsPanes().find(pane => pane.load && pane.route === route)
