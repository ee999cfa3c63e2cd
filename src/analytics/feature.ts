import {appendVisitorInfoForURL} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {provide} from '#/core/seam'
import {experiencePlatform} from '#/platform/experience-platform'

import {handleTriggers} from './hub-sources'
import {AppEventTriggerManager} from './triggers/app-event-trigger-manager'

export const analytics: Feature = {
  provides: [
    provide(appendVisitorInfoForURL, url => experiencePlatform.appendVisitorInfoForURL(url)),
    provide(handleTriggers, AppEventTriggerManager.handleAnalyticsEvent),
  ],
}
