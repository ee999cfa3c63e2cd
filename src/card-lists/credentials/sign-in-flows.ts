import type {Action} from '@reduxjs/toolkit'
import {all, putResolve} from 'redux-saga/effects'

import {requireLogin} from '#/backend/login/start-login'
import {logout} from '#/backend/user/user-info-actions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {onLatest} from '#/core/store/watchers'

import {
  continueCredentials,
  continueOpenSubCardLists,
  logoutShowLoginForCredentials,
  logoutShowLoginForEndPoint,
  type RejectedOpening,
} from './credentials-slice'

/**
 * Opens the login if the user must sign in to open a card, which links to content, or a list of cards. `actionAfterSignIn` then
 * opens the card or list.
 */
function* requestSignIn(flowName: string, {logout: mustSignOut, canStillOpen}: RejectedOpening, actionAfterSignIn: Action) {
  if (mustSignOut) {
    yield putResolve(logout())
    AuthenticationLogger.info({action: 'LOGOUT_AUTOMATIC', message: flowName})
    reportEvent(EAnalyticsEvent.AUTOMATIC_LOG_OUT)
  }
  // The card or list is no longer needed if the user has left the screen or opened something else.
  if (canStillOpen()) requireLogin(actionAfterSignIn)
}

/** Asks the user to sign in if a card or list requires it, and opens the card or list afterwards. */
export function* cardListFlow() {
  yield all([
    onLatest(logoutShowLoginForCredentials, ({payload: {processCredentials: pendingCard, ...rejection}}) =>
      requestSignIn('logoutShowLoginForCredentialsFlow', rejection, continueCredentials(pendingCard)),
    ),
    onLatest(logoutShowLoginForEndPoint, ({payload: {processEndpoint: pendingList, ...rejection}}) =>
      requestSignIn('logoutShowLoginForEndPointFlow', rejection, continueOpenSubCardLists(pendingList)),
    ),
    onLatest(continueCredentials, async ({payload}) => {
      const {openWithCredentials} = await import('./open-with-credentials')
      await openWithCredentials(payload.cardInfo, payload.openLinkedContent)
    }),
    onLatest(continueOpenSubCardLists, ({payload}) =>
      payload.openSubCardList(payload.url, /* showBackButton */ true, payload.name),
    ),
  ])
}
