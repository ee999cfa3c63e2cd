/*
 * Renders one issue of a newsletter as a page without the newspaper's masthead. A request first
 * has to name an existing issue, then pass the token check if the letter is for subscribers; after
 * that, the issue's own text is combined with teasers of the articles that it recommends. Failures
 * are returned as ordinary pages with status 404 or 401, not thrown.
 */
import {toMarkup} from '#sandbox/content/stories'
import type {Call} from '#sandbox/http/handler'
import {findIssue, listIssues, type PublishedIssue} from '#sandbox/publisher/letters'
import type {Tokens} from '#sandbox/publisher/tokens'
import type {Site} from '#sandbox/site/articles'
import {page} from '#sandbox/site/page'
import {missing} from '#sandbox/site/pages/news'

/** Name of the access token that newsletters for subscribers require. */
export const LETTERS = 'letters'

const long = (date: string) =>
  new Date(date).toLocaleDateString('en-GB', {weekday: 'long', day: 'numeric', month: 'long', year: 'numeric'})

function recommendations(site: Site, {stories}: PublishedIssue) {
  // Looks up the articles in the order of the issue's story keys. A key without an article yields
  // an empty array, which `flatMap` drops, so an issue can outlive the articles it recommends.
  return stories
    .flatMap(key => site.articles.find(article => article.key === key) ?? [])
    .map(
      ({key, headline, standfirst, paragraphs}) => `
<article class="tip">
  <img src="${site.address}/pictures/${key}-medium.jpg" alt="" width="900" height="600" loading="lazy">
  <h2><a href="${site.address}/read/${key}">${toMarkup(headline)}</a></h2>
  <p>${toMarkup(standfirst || (paragraphs[0] ?? ''))}</p>
</article>`,
    )
}

function letter(site: Site, issue: PublishedIssue, reader: string, query: string) {
  const {name, author, promise, signOff} = issue.letter
  // The current issue is removed, so that the page doesn't link to itself. The footer lists the
  // others only for letters that are open to everybody.
  const others = listIssues(issue.key).filter(({number}) => number !== issue.number)
  const body = `
<article class="newsletter">
  <header><p class="name">${name}</p><p>${promise}</p></header>
  <p class="meta"><time>${long(issue.date)}</time></p>
  <h1>${issue.title}</h1>
  ${issue.opening.map(text => `<p>${text}</p>`).join('')}
  ${recommendations(site, issue).join('')}
  <p class="farewell">${signOff}<b>${author}</b></p>
  <footer>
    ${issue.letter.isForSubscribers ? '' : others.map(({number, title}) => `<a href="${site.address}/newsletters/${issue.key}/${number}${query}">${title}</a>`).join('')}
    <p class="meta">${reader}</p>
  </footer>
</article>`
  return page({title: issue.title, site, body, hasMasthead: false})
}

const refusal = (site: Site) =>
  page({title: 'For subscribers', site, status: 401, body: '<h1>This letter is for subscribers</h1>', hasMasthead: false})

/**
 * The page of a newsletter issue. If the issue is for subscribers only, the request must contain a subscriber's access token, in
 * a header or in the URL.
 */
export const newsletter =
  (tokens: Tokens) =>
  (site: Site, {params, query, headers}: Call) => {
    const issue = findIssue(params.letter, params.issue)
    if (!issue) return missing(site)
    // A pass in the path wins over the header. Without either, `String` turns the missing header
    // into the text "undefined", which is then checked like any other token.
    const pass = params.pass ?? String(headers.authorization).replace('Bearer ', '')
    if (issue.letter.isForSubscribers && !tokens.opens(pass, LETTERS)) return refusal(site)
    // `x-user-agent` takes precedence over the normal header. The result changes a line in the
    // footer and has no influence on access.
    const isInApplication = /QuilletLetters/.test(String(headers['x-user-agent'] ?? headers['user-agent']))
    const reader = isInApplication ? 'You read this with your subscription.' : 'Forwarded by a friend? Good friend.'
    // Passed on to the links to other issues, so that the showcase mode survives when the reader
    // moves between them.
    return letter(site, issue, reader, 'showcase' in query ? '?showcase' : '')
  }
