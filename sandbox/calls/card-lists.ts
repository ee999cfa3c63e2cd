/*
 * Serves card lists and the credentials for opening their pages. Both routes first pass the header
 * checks and then `readCall`, which validates the body, requires a valid session and applies
 * simulated refusals. The list route then composes the lists with addresses for the calling
 * tenant, while the credentials route also requires a subscriber and issues a token.
 */
import {baseAddress, withDataHeaders, pageQuery} from '#sandbox/calls/clients'
import type {Library} from '#sandbox/content/library'
import {expectFields, number, optional, text} from '#sandbox/http/field-checks'
import {type Call, notFound, Refusal, type Routes} from '#sandbox/http/handler'
import {composeCardLists} from '#sandbox/publisher/card-lists'
import type {Editions} from '#sandbox/publisher/editions'
import type {Readers} from '#sandbox/publisher/readers'
import type {Sessions} from '#sandbox/publisher/sessions'
import type {Tokens} from '#sandbox/publisher/tokens'
import {LETTERS} from '#sandbox/site/pages/letter'

/**
 * E29 gives status 401, every other code 403.
 */
const refuse = (detail: string) => new Refusal(detail === 'E29' ? 401 : 403, {detail})

/** Simulates errors: a request for the card list `refusal-E29` is refused with the code E29. */
function assertNotRefused(name = '') {
  // For `refusal-E24` the code is `E24`. Other names don't match, so `code` stays undefined and
  // nothing is thrown.
  const [, code] = /^refusal-(\w+)$/.exec(name) ?? []
  // 429 is the exception: it becomes the HTTP status itself and has no detail code.
  if (code === '429') throw new Refusal(429, undefined)
  if (code) throw refuse(code)
}

/** Endpoints for card lists (newsletters and collections), and for the credentials that their pages require. */
export function cardListCalls(
  sessions: Sessions,
  readers: Readers,
  tokens: Tokens,
  editions: Editions,
  library: Library,
): Routes {
  // The session is checked before the simulated refusal, so `refusal-E29` with an invalid session
  // still gives E1. Returns the subscription id, or 0 if the request has none.
  const readCall = ({body, params}: Call) => {
    const request = expectFields('The call', body, {UserId: number, SessionId: text, SubscriptionId: optional(number)})
    if (!sessions.holds(request.UserId, request.SessionId)) throw refuse('E1')
    assertNotRefused(params.name)
    return Number(request.SubscriptionId ?? 0)
  }

  return {
    'POST /{tenant}/cardlists/{name}': withDataHeaders(call => {
      // Called only for its checks; a card list needs no subscription.
      readCall(call)
      const {origin, params} = call
      const addresses = {
        site: `${origin}/site`,
        pageQuery: pageQuery(call),
        storage: `${origin}/storage/`,
        backend: baseAddress(call),
      }
      // The lists are composed for each request because their addresses depend on the origin and
      // the tenant.
      const Data = composeCardLists(addresses, editions, library).get(params.name ?? '')
      if (!Data) throw notFound(`card list ${params.name}`)
      return {body: {Data}}
    }),

    'POST /{tenant}/card-credentials/{name}': withDataHeaders(call => {
      const subscriptionId = readCall(call)
      // No subscription id gives E29; an id that doesn't belong to a subscriber gives E24 below.
      if (!subscriptionId) throw refuse('E29')
      if (!readers.find(subscriptionId)?.isSubscriber) throw refuse('E24')
      const {token, expiresIn} = tokens.issue(LETTERS, subscriptionId)
      const inHeaders = [
        {Type: 'authorizationHeader', Secret: `Bearer ${token}`, ExpiresIn: expiresIn},
        {Type: 'userAgentAppend', Secret: 'QuilletLetters/1', ExpiresIn: expiresIn},
      ]
      const inAddress = [{Type: 'urlPatternReplace', Secret: token, ExpiresIn: expiresIn}]
      // The name `pass` gets the token as a replacement in the page's address, other names get it
      // in request headers.
      return {body: {Credentials: call.params.name === 'pass' ? inAddress : inHeaders}}
    }),
  }
}
