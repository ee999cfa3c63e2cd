/*
 * Renders the search page, including its results, on the server. The form and the suggestions both
 * lead back to this page with the words in `q`.
 */
import type {Call} from '#sandbox/http/handler'
import {search, type Site} from '#sandbox/site/articles'
import {escape, page} from '#sandbox/site/page'
import {teasers} from '#sandbox/site/teasers'

const ideas = ['night train', 'river', 'choir', 'bees', 'library', 'goat']

function results(site: Site, words: string) {
  const found = search(site, words)
  const count = found.length === 1 ? '1 article' : `${found.length || 'No'} articles`
  // Without words this is an empty string, so a first visit shows no count.
  const outcome = words && `<p role="status" class="count">${count} for “${escape(words)}”</p>`
  // The count covers all matches, though at most 20 are shown. Without a match, six articles from
  // further down the list fill the page.
  if (found.length) return outcome + teasers(site, found.slice(0, 20))
  return `${outcome}<h2 class="more">Often read this week</h2>${teasers(site, site.articles.slice(20, 26))}`
}

export function searchPage(site: Site, {query}: Call) {
  // Cut to 80 characters before use, so the field, the count and the search agree on the same
  // words.
  const words = (query.q ?? '').trim().slice(0, 80)
  const suggestions = ideas.map(idea => `<a href="?q=${encodeURIComponent(idea)}">${idea}</a>`).join('')
  const body = `
<h1>Search</h1>
<form role="search" class="search" id="search">
  <input type="search" name="q" value="${escape(words)}" placeholder="Trains, choirs, cheese …" aria-label="Search the newspaper" autocomplete="off" enterkeyhint="search">
  <button>Search</button>
</form>
<nav class="chips" aria-label="Suggestions">${suggestions}</nav>
<div id="results">${results(site, words)}</div>`
  return page({title: 'Search', site, body, scripts: ['search.js']})
}
