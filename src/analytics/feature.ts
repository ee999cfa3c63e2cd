import {appendVisitorInfoForURL} from '#/core/config/title-services'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import {removeQueryParameter} from '#/core/navigation/remove-query-parameter'
import {experiencePlatform} from '#/platform/experience-platform'

import {handleTriggers} from './hub-sources'
import {AppEventTriggerManager} from './triggers/app-event-trigger-manager'

export const analytics: Feature = {
  provides: [
    // If a page is opened again, its URL may still contain an old visitor id. It is removed before the new one is added.
    provide(appendVisitorInfoForURL, url => experiencePlatform.appendVisitorInfoForURL(removeQueryParameter(url, 'adobe_mc'))),
    provide(handleTriggers, AppEventTriggerManager.handleAnalyticsEvent),
  ],
}
