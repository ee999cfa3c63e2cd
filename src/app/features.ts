import {account} from '#/account/feature'
import {consent} from '#/advertising/consent/feature'
import {advertising} from '#/advertising/feature'
import {analytics} from '#/analytics/feature'
import {discovery} from '#/app/discovery/feature'
import {general} from '#/app/flows/general-flows'
import {links} from '#/app/links/feature'
import {onboarding} from '#/app/onboarding/feature'
import {articles} from '#/articles/feature'
import {savedArticles} from '#/articles/saved/feature'
import {articleSearch} from '#/articles/search/feature'
import {audio} from '#/audio/feature'
import {backend} from '#/backend/feature'
import {cardLists} from '#/card-lists/feature'
import {catalogue} from '#/catalogue/feature'
import {provide} from '#/core/extension-points'
import {type Feature, appEvents} from '#/core/feature'
import {remoteConfig} from '#/core/remote-config/feature'
import {storedSettings} from '#/core/settings/feature'
import {deviceSlice} from '#/core/store/device-slice'
import {downloads} from '#/downloads/feature'
import {publicationLists} from '#/downloads/lists/feature'
import {kiosk} from '#/kiosk/feature'
import {notifications} from '#/notifications/feature'
import {cacheApplication} from '#/platform/cache-application'
import {reader} from '#/reader/feature'
import {settings} from '#/settings/feature'
import {userInterface} from '#/ui/feature'
import {deviceApps} from '#/web-content/device-apps/feature'
import {webContent} from '#/web-content/feature'
import {leaflets} from '#/web-content/leaflets/feature'

const device: Feature = {slices: [deviceSlice], provides: [provide(appEvents.shown, cacheApplication)]}

/**
 * All features of the app, in the order in which their sagas start and handle actions. `analytics` is first, so that events that
 * other features report during a logout no longer contain the user.
 */
export const features: Feature[] = [
  analytics,
  consent,
  backend,
  catalogue,
  publicationLists,
  downloads,
  links,
  general,
  onboarding,
  discovery,
  kiosk,
  cardLists,
  reader,
  articles,
  savedArticles,
  articleSearch,
  notifications,
  webContent,
  deviceApps,
  leaflets,
  audio,
  advertising,
  settings,
  userInterface,
  remoteConfig,
  account,
  storedSettings,
  device,
]
