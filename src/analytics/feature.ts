import {appendVisitorInfoForURL} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {withoutParameter} from '#/core/navigation/without-parameter'
import {provide} from '#/core/seam'
import {experiencePlatform} from '#/platform/experience-platform'

import {handleTriggers} from './hub-sources'
import {AppEventTriggerManager} from './triggers/app-event-trigger-manager'

export const analytics: Feature = {
  provides: [
    // The URL of a page that is opened again may still contain an old visitor id.
    provide(appendVisitorInfoForURL, url => experiencePlatform.appendVisitorInfoForURL(withoutParameter(url, 'adobe_mc'))),
    provide(handleTriggers, AppEventTriggerManager.handleAnalyticsEvent),
  ],
}
