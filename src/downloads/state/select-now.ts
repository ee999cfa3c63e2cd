import type {WithUserInfo} from '#/backend/user/user-info-state'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import type {WithDevSettings} from '#/core/settings/developer-settings-selectors'
import type {SettingsState} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import type {WithAssetQueue, WithDownloads} from '#/downloads/download.types'

type DownloadsView = WithDownloads &
  WithAssetQueue &
  WithPublicationLists &
  WithDevSettings &
  WithUserInfo & {settings: SettingsState}

/** Applies a selector to the current state. */
export const selectNow = <Result>(selector: (state: DownloadsView) => Result) => selector(Store.getState<DownloadsView>()!)
