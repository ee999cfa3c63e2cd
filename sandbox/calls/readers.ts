/*
 * Answers the app's sign-in and its requests for access tokens, and lets tests control how long
 * tokens live. A sign-in turns an email address and password into a subscription id, which the app
 * then sends to get a token. Both calls first check the fields, then the session, and only then
 * look at the reader. The readers, tokens and sessions are passed in, so other calls can share
 * their state.
 */
import {withSessionHeaders} from '#sandbox/calls/clients'
import {deviceFields, sessionService} from '#sandbox/calls/session'
import {anyText, expectFields, number, oneOf, text, truth} from '#sandbox/http/field-checks'
import type {Routes} from '#sandbox/http/handler'
import {notFound} from '#sandbox/http/handler'
import type {Readers} from '#sandbox/publisher/readers'
import type {Sessions} from '#sandbox/publisher/sessions'
import {tokenNames, type Tokens} from '#sandbox/publisher/tokens'

/**
 * A refusal is an ordinary reply whose body carries the error code. No HTTP error is thrown, so
 * the client has to read Status.
 */
const refused = (StatusMessage: string) => ({body: {Status: 'Refused', StatusMessage}})

/**
 * A second token that is returned together with the article token. It is always refused, because none of the demo users may write
 * comments.
 */
const noComments = {TokenName: 'comments', Token: null, ExpiresIn: 0, Status: 'ERROR', StatusMessage: 'E24'}

/** Endpoints for signing in with a password, and for the access tokens of signed-in users. */
export const readerCalls = (readers: Readers, tokens: Tokens, sessions: Sessions): Routes => ({
  [`POST ${sessionService}/Validate_Subscription`]: withSessionHeaders(({body}) => {
    const request = expectFields('Validate_Subscription', body, {
      ...deviceFields,
      DownloadToken: anyText,
      Email: anyText,
      Password: anyText,
      SessionId: text,
      UserId: number,
      SubscriptionType: text,
      AuthenticationProvider: oneOf('EMAIL_PASSWORD'),
      ForceRefresh: truth,
    })
    // An unknown session is reported as E1 before the password is looked at, so E1 takes
    // precedence over the sign-in errors.
    if (!sessions.holds(request.UserId, request.SessionId)) return refused('E1')
    const found = readers.signIn(String(request.Email), String(request.Password))
    if ('refusal' in found) return refused(found.refusal)
    const {subscriptionId} = found.reader
    return {
      body: {
        Status: 'Succes',
        SubscriptionID: subscriptionId,
        SubscriptionReference: `Q-${subscriptionId}`,
        SubscriptionUserReference: `R-${subscriptionId}`,
        SubscriptionType: request.SubscriptionType,
      },
    }
  }),

  'POST /{tenant}/Token/TokenService.svc/json/ExternalAccess/v2/{resource*}': withSessionHeaders(({body, params}) => {
    const request = expectFields('ExternalAccess', body, {
      UserId: number,
      SubscriptionId: number,
      SessionId: text,
      ForceRefresh: truth,
    })
    // The resource is the rest of the path after v2, for instance ZKM/newsContent. An unknown one
    // ends with a 404 even if the session is invalid too, because this check comes first.
    const TokenName = tokenNames[params.resource ?? '']
    if (!TokenName) throw notFound(`token resource ${params.resource}`)
    if (!sessions.holds(request.UserId, request.SessionId)) return refused('E1')
    const subscriptionId = Number(request.SubscriptionId)
    const reader = readers.find(subscriptionId)
    if (!reader) return refused('E20')
    const {token, expiresIn} = tokens.issue(TokenName, subscriptionId)
    // A known reader without a subscription, such as 4202, still gets a token item, but with an
    // empty token and E24. The reply around it says SUCCESS, so clients must check the status of
    // the item. An unknown subscription id never gets here: it was refused with E20.
    const item = reader.isSubscriber
      ? {TokenName, Token: token, ExpiresIn: expiresIn, Status: 'SUCCESS', StatusMessage: ''}
      : {TokenName, Token: '', ExpiresIn: expiresIn, Status: 'REFUSED', StatusMessage: 'E24'}
    // Only newsContent is accompanied by the comments token. The article token must stay first,
    // since the tests read the item at index 0.
    return {body: {Status: 'SUCCESS', Tokens: TokenName === 'newsContent' ? [item, noComments] : [item]}}
  }),

  'PUT /sandbox/tokens': ({body}) => {
    tokens.setLifetime(Number(expectFields('The tokens', body, {LifetimeSeconds: number}).LifetimeSeconds))
    return {status: 204}
  },
  'DELETE /sandbox/tokens': () => {
    tokens.endAll()
    return {status: 204}
  },
})
