/*
 * Searches the articles of the editions that a client may choose from. The content groups select
 * packages, the packages lead to editions, and their articles are gathered without duplicates
 * before the text search runs. Sorting and paging come last, so the totals cover all hits and not
 * just the returned page.
 */
import {withDataHeaders} from '#sandbox/calls/clients'
import {anyText, digits, expectFields, oneOf, optional, text} from '#sandbox/http/field-checks'
import type {Routes} from '#sandbox/http/handler'
import {describeProblem} from '#sandbox/http/problem'
import {articleSummary} from '#sandbox/publisher/article-summary'
import type {Edition, Editions} from '#sandbox/publisher/editions'
import type {Sessions} from '#sandbox/publisher/sessions'
import type {Package} from '#sandbox/publisher/shelf'
import {searchStories} from '#sandbox/site/articles'

/**
 * The query arrives as text, so numbers are checked as digits here and converted in the handler. A
 * repeated contentGroup is received as one text with commas.
 */
const fields = {
  q: text,
  contentGroup: anyText,
  preferredFormat: oneOf('Replica', 'DaziDar', 'HtmlBundle'),
  page: digits,
  pageSize: digits,
  publications: optional(digits),
  sortBy: optional(oneOf('date_desc', 'date_asc')),
}

/**
 * Returns all articles of the editions. An article that is in several editions is only returned once, with the newest edition.
 */
function gatherArticles(editions: (Edition | undefined)[]) {
  // The key is that of the story. The first edition with a story wins, so the editions have to be
  // passed from newest to oldest for the result to hold the newest one. Contents without a story
  // are skipped, and so are editions that were not found.
  const found = new Map<string, {edition: Edition; content: Edition['pages'][number]['contents'][number]}>()
  for (const edition of editions) {
    for (const content of edition?.pages.flatMap(page => page.contents) ?? []) {
      if (content.story && !found.has(content.story.key)) found.set(content.story.key, {edition: edition!, content})
    }
  }
  return [...found.values()].map(({edition, content}) => ({...content.story!, edition, content}))
}

/** Full-text search for articles. Errors are returned with the HTTP status 200. */
export const searchCalls = (sessions: Sessions, shelf: Package[], editions: Editions): Routes => ({
  'GET /{tenant}/api/search': withDataHeaders(({query, headers}) => {
    const {q, contentGroup, publications, sortBy, ...paging} = expectFields('The search', query, fields)
    // The fields are checked before the session, so a malformed search is reported as such even
    // when the session has expired.
    if (!sessions.holds(headers['orb-user-id'], headers['orb-session-id'])) {
      return {body: describeProblem('Authentication-SessionExpired')}
    }
    const groups = String(contentGroup).split(',')
    // Without publications every edition passes; otherwise only the one with this id does.
    const isSearched = ({id}: {id: number}) => publications === undefined || id === Number(publications)
    // One matching token is enough to include a package. Preview packages are left out even if
    // their token is requested.
    const searched = shelf
      .filter(({tokens, preview}) => !preview && tokens.some(token => groups.includes(token)))
      .flatMap(contentPackage => contentPackage.publications.filter(isSearched))
    const hits = searchStories(gatherArticles(searched.map(({id}) => editions.find(id))), String(q))
    const direction = sortBy === 'date_desc' ? -1 : 1
    const dayOf = ({edition}: (typeof hits)[number]) => edition.contentPackage.day
    // Without sortBy the order from searchStories is kept. Days are compared as text, and articles
    // of the same day keep their relative order because sorting is stable.
    if (sortBy) hits.sort((a, b) => direction * dayOf(a).localeCompare(dayOf(b)))

    // Pages are counted from 1. With 25 hits and a page size of 10, page 3 takes the hits from
    // index 20 up to 30, which gives the last 5, and TotalPages is 3. A page after the last one
    // has an empty list.
    const [page, pageSize] = [Number(paging.page), Number(paging.pageSize)]
    return {
      body: {
        TotalResults: hits.length,
        Page: page,
        PageSize: pageSize,
        TotalPages: Math.ceil(hits.length / pageSize),
        Articles: hits
          .slice((page - 1) * pageSize, page * pageSize)
          .map(({edition, content}) => articleSummary(edition, content)),
      },
    }
  }),
})
