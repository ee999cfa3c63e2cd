import type {AnalyticsConfig, TagManagerEvents} from '#/core/config/groups/analytics'
import type {Layer} from '#/core/config/types'
import {buildSettings} from '#/platform/build-settings'

/** Maps the app's event names to the names that the publisher's campaigns use. */
const steps: Record<string, string> = {
  START_APP: 'appOpen',
  AUTHENTICATED: 'login',
  OPENED_PUBLICATION: 'editionOpen',
  CLICKED_SOCIAL_SHARING: 'share',
}

const tagManagerEvents: TagManagerEvents = {
  consentMap: {'000000000000000000000001': 'statistics', '000000000000000000000007': 'campaigns'},
  mapEvent: event => {
    const track = steps[event]
    return track ? {track} : undefined
  },
}

/** Enables all analytics engines. */
export const analytics: Layer<AnalyticsConfig['analytics']> = {
  engines: ['FIREBASE', 'ADOBE', 'APPS_FLYER', 'JENTIS', 'LECTORO'],
  Jentis: {trackDomain: 'tags.thequillet.example', container: 'quillet', tokens: {android: buildSettings.TAG_MANAGER_TOKEN}},
  tagManagerEvents,
  LX: {isLXEnabled: true, lxTag: 'sandbox', lxNoConsentBehavior: 'disable'},
}

export const consent: Layer<AnalyticsConfig['consent']> = {
  vendorIds: {JENTIS: '000000000000000000000005', LECTORO: '000000000000000000000006'},
}
