import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import * as linkRules from '#/core/navigation/link-rules'
import {EAppRouteName} from '#/core/navigation/routes'

import {aboutPane} from './about/pane'
import {accountPane} from './account/pane'
import {automaticDownloadPane} from './automatic-download/pane'
import {consentEntry} from './consent/pane'
import {creditsPane} from './credits/pane'
import {developerPane} from './developer/pane'
import {displayPane} from './display/pane'
import {editionsPane} from './editions/pane'
import {externalLinksPane} from './external-links/pane'
import {feedbackPane} from './feedback/pane'
import {isPaneUnavailable, nestFlatSettingsDeeplinkParams, nestSettingsDeeplinkParams} from './frame/pane-links'
import {geolocationPane} from './geolocation/pane'
import {helpPane} from './help/pane'
import {notificationPreferencePane} from './notification-preference/pane'
import {pagePanes} from './pages/panes'
import {settingsPanes} from './panes'
import {regionPane} from './region/pane'
import {titlePane} from './title/pane'

const panes = [
  aboutPane,
  accountPane,
  automaticDownloadPane,
  consentEntry,
  creditsPane,
  developerPane,
  displayPane,
  editionsPane,
  externalLinksPane,
  feedbackPane,
  geolocationPane,
  helpPane,
  notificationPreferencePane,
  regionPane,
  titlePane,
  ...pagePanes,
]

export const settings: Feature = {
  provides: [
    provide(linkRules.nestSettingsDeeplinkParams, nestSettingsDeeplinkParams),
    provide(linkRules.nestFlatSettingsDeeplinkParams, nestFlatSettingsDeeplinkParams),
    provide(linkRules.isPaneUnavailable, isPaneUnavailable),
    ...panes.map(pane => provide(settingsPanes, pane)),
  ],
  screens: {
    [EAppRouteName.SETTINGS_STACK_NAVIGATOR]: {load: () => import('./frame/SettingsStackNavigator'), isFull: true},
  },
}
