import {appendVisitorInfoForURL} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {withoutParameter} from '#/core/navigation/without-parameter'
import {provide} from '#/core/seam'
import {experiencePlatform} from '#/platform/experience-platform'

import {handleTriggers} from './hub-sources'
import {AppEventTriggerManager} from './triggers/app-event-trigger-manager'

export const analytics: Feature = {
  provides: [
    // A page that is opened again still has what was said at the last time.
    provide(appendVisitorInfoForURL, url => experiencePlatform.appendVisitorInfoForURL(withoutParameter(url, 'adobe_mc'))),
    provide(handleTriggers, AppEventTriggerManager.handleAnalyticsEvent),
  ],
}
