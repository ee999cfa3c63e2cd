import type {Feature} from '#/core/feature'
import {latest} from '#/core/store/watchers'
import {openPublicationFromDeeplink} from '#/downloads/actions'

import {openPublicationFromDeeplinkFlow} from './open-edition-flow'

function* linkFlows() {
  yield latest(openPublicationFromDeeplink, openPublicationFromDeeplinkFlow)
}

export const editionLinks: Feature = {flow: linkFlows}
