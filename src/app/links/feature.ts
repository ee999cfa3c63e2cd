import {all} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import type {Feature} from '#/core/feature'
import {filterDeeplinkUrl} from '#/core/navigation/deep-links'
import {provide} from '#/core/seam'
import {latest} from '#/core/store/watchers'
import {openArticleFromDeeplink, openPublicationFromDeeplink} from '#/downloads/actions'

import {filterDeeplinkUrl as followLink} from './filter-deeplink-url'
import {openPublicationFromDeeplinkFlow} from './open-edition-flow'

/** There is no view of single articles yet. */
const leaveArticle = ({payload: link}: ReturnType<typeof openArticleFromDeeplink>) =>
  FileLog.warning(`Did not handle app deeplink to ${link} because articles can't be opened yet`)

function* linkFlows() {
  yield all([latest(openPublicationFromDeeplink, openPublicationFromDeeplinkFlow), latest(openArticleFromDeeplink, leaveArticle)])
}

export const links: Feature = {flow: linkFlows, provides: [provide(filterDeeplinkUrl, followLink)]}
