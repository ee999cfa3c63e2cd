import type {EAnalyticsEvent} from '#/core/events/event-names'
import type {RouteParams} from '#/core/navigation/container'
import {createRegistry} from '#/core/seam'
import type {LoadComponent} from '#/ui/navigation/loaded-when-drawn'

/** One topic of the settings. Its folder describes it, and a `feature.ts` provides it. */
export interface SettingsPane {
  /** Under this route the pane opens. */
  route: string
  /** In the header above the pane on phones; the settings' own title when absent. */
  title?: (params: RouteParams) => string
  /** Absent where the rows do something else than open a pane. */
  load?: LoadComponent
  /** The entries of the menu that lead there. */
  rows?: () => MenuRow[]
  isForDevelopers?: boolean
}

export interface MenuRow {
  /** Which block of the menu, and where in it. */
  place: [block: number, position: number]
  label: string
  params?: RouteParams
  /** The entry needs the internet; without it, this is what the reader is told. */
  offlineMessage?: string
  event?: EAnalyticsEvent
  /** In place of opening the pane. */
  onPress?: () => void
  /** Asked whenever the menu is drawn. */
  isShown?: (facts: MenuFacts) => boolean
}

interface MenuFacts {
  isDeveloper: boolean
  hasExternalLinks: boolean
}

export const settingsPanes = createRegistry<SettingsPane>('settingsPanes')

export const findPane = (route: unknown) => settingsPanes().find(pane => pane.load && pane.route === route)
