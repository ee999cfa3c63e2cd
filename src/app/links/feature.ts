/*
 * Connects link handling to the rest of the app. The function that follows a link is provided at
 * an extension point, and a saga listens for the actions that such links lead to, one for editions
 * and one for articles.
 */
import {all} from 'redux-saga/effects'

import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import {filterDeeplinkUrl} from '#/core/navigation/deep-links'
import {onLatest} from '#/core/store/watchers'
import {openArticleFromDeeplink, openPublicationFromDeeplink} from '#/downloads/actions'

import {filterDeeplinkUrl as followLink} from './filter-deeplink-url'
import {openArticleFromDeeplinkFlow} from './open-article-flow'
import {openPublicationFromDeeplinkFlow} from './open-edition-flow'

function* linkFlows() {
  yield all([
    onLatest(openPublicationFromDeeplink, openPublicationFromDeeplinkFlow),
    onLatest(openArticleFromDeeplink, openArticleFromDeeplinkFlow),
  ])
}

export const links: Feature = {flow: linkFlows, provides: [provide(filterDeeplinkUrl, followLink)]}
