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
  type RefusedOpening,
} from './credentials-slice'

function* askToSignIn(flow: string, {logout: isSignedOut, isStillWanted}: RefusedOpening, waiting: Action) {
  if (isSignedOut) {
    yield putResolve(logout())
    AuthenticationLogger.info({action: 'LOGOUT_AUTOMATIC', message: flow})
    reportEvent(EAnalyticsEvent.AUTOMATIC_LOG_OUT)
  }
  if (isStillWanted()) requireLogin(waiting)
}

/** Asks the user to sign in when the server has rejected a card or list, and requests the card or list again afterwards. */
export function* cardListFlow() {
  yield all([
    onLatest(logoutShowLoginForCredentials, ({payload}) =>
      askToSignIn('logoutShowLoginForCredentialsFlow', payload, continueCredentials(payload.processCredentials)),
    ),
    onLatest(logoutShowLoginForEndPoint, ({payload}) =>
      askToSignIn('logoutShowLoginForEndPointFlow', payload, continueOpenSubCardLists(payload.processEndpoint)),
    ),
    onLatest(continueCredentials, async ({payload}) => {
      const {openWithCredentials} = await import('./open-with-credentials')
      await openWithCredentials(payload.cardInfo, payload.openLinkedContent)
    }),
    onLatest(continueOpenSubCardLists, ({payload}) => payload.openSubCardList(payload.url, true, payload.name)),
  ])
}
