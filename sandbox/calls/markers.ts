/*
 * Saves, finds, removes and lists a reader's articles. Each call first identifies the reader from
 * the headers, and calls about one article then look it up from the query. The list starts with a
 * fixed page of videos and continues with the saved articles. All routes are wrapped in the same
 * header check at the end.
 */
import {withMarkerHeaders} from '#sandbox/calls/clients'
import {digits, expectFields, oneOf, text} from '#sandbox/http/field-checks'
import type {Handler, Call, Routes} from '#sandbox/http/handler'
import {refuse} from '#sandbox/http/problem'
import {articleSummary} from '#sandbox/publisher/article-summary'
import type {Editions} from '#sandbox/publisher/editions'
import type {SavedArticles} from '#sandbox/publisher/saved-articles'
import type {Readers} from '#sandbox/publisher/readers'
import type {Sessions} from '#sandbox/publisher/sessions'

const markers = '/{tenant}/api/v2/article/marker'

/**
 * All five fields are required, although the lookup uses only the content id and the reference.
 */
const articleFields = {
  contentReference: text,
  publicationId: digits,
  contentPackageId: digits,
  publicationPageId: digits,
  contentId: digits,
}

/** Videos that the user has saved on the newspaper's site. They fill the first page of the list of saved articles. */
const films = Array.from({length: 15}, (_, index) => ({
  ContentId: index + 1,
  Title: `Film ${index + 1}`,
  Markers: {Bookmark: {ContentType: 'video', Timestamp: '2026-12-24T18:00:00Z'}},
}))
/**
 * `Number('Infinity')` is a valid number, so the list converts this reference in the same way as
 * the numeric ones it returns later.
 */
const BEHIND_FILMS = 'Infinity'

/** Endpoints for saved articles. The backend calls them markers. */
export function markerCalls(kept: SavedArticles, readers: Readers, sessions: Sessions, editions: Editions): Routes {
  /** Returns the user's subscription id, or throws if they may not save articles. */
  function getReader({headers}: Call) {
    const [userId, sessionId, subscriptionId] = ['user', 'session', 'subscription'].map(name => headers[`orb-${name}-id`])
    // An id of "0" means that no session was sent, which has its own error code, different from
    // that of an expired session.
    if (userId === '0' || sessionId === '0') throw refuse('Authentication-NoSessionOrUserInRequest')
    if (!sessions.holds(userId, sessionId)) throw refuse('Authentication-SessionExpired')
    const reader = readers.find(Number(subscriptionId))
    if (!reader) throw refuse('Marker-ClientCredentialsReferenceUndefined')
    if (!reader.isSubscriber) throw refuse('Marker-InAppSubscriptionNotAllowedForClient')
    return Number(subscriptionId)
  }

  // `more` adds required query fields. Only DELETE uses it, since its marker type is in the query
  // and not in the body.
  function findArticle({query}: Call, more: Parameters<typeof expectFields>[2] = {}) {
    const {contentId, contentReference} = expectFields('The article', query, {...articleFields, ...more})
    const found = editions.findContent(Number(contentId))
    // The id and the reference must belong to the same article: the story key `harbour-lease`
    // needs the reference `quillet-harbour-lease`. An id that finds nothing normally ends in the
    // same refusal.
    if (`quillet-${found?.content.story?.key}` !== contentReference) throw refuse('ExternalClient-ArticleNotFound')
    return articleSummary(found!.edition, found!.content)
  }

  const answers: Record<string, Handler> = {
    [`GET ${markers}`]: call => {
      const reader = getReader(call)
      const saved = kept.find(reader, findArticle(call).ContentId)
      // An article that isn't saved gives an empty `Markers` object, not an error.
      return {body: {Markers: saved ? {Bookmark: {Timestamp: saved.savedAt}} : {}}}
    },
    [`PUT ${markers}`]: call => {
      const reader = getReader(call)
      expectFields('The marker', call.body, {MarkerType: oneOf('Bookmark')})
      kept.save(reader, findArticle(call))
      return {status: 204}
    },
    [`DELETE ${markers}`]: call => {
      kept.remove(getReader(call), findArticle(call, {markerType: oneOf('Bookmark')}).ContentId)
      return {status: 204}
    },
    [`GET ${markers}/overview`]: call => {
      const reader = getReader(call)
      const {nextPageReference, pageSize} = call.query
      // A request without a reference gets all the films, whatever its page size. Articles start
      // with the second request.
      if (!nextPageReference) return {body: {Data: films, NextPageReference: BEHIND_FILMS}}
      const {page, next} = kept.list(reader, Number(nextPageReference), Number(pageSize))
      const describe = ({article, savedAt}: (typeof page)[number]) => ({
        ...article,
        Markers: {Bookmark: {ContentType: 'article', Timestamp: savedAt}},
      })
      // Null ends the list. Comparing with undefined keeps a position of 0, which becomes "0" and,
      // as a non-empty string, doesn't lead back to the films.
      return {body: {Data: page.map(describe), NextPageReference: next === undefined ? null : String(next)}}
    },
  }
  // Wrapping here means that a route added to `answers` gets the header check too.
  return Object.fromEntries(Object.entries(answers).map(([route, answer]) => [route, withMarkerHeaders(answer)]))
}
