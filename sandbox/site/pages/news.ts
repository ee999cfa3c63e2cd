/*
 * Renders the newspaper's main pages: home, latest, single articles, saved articles, sections and
 * short notes. The functions pick and order articles from the site they are given, build the body
 * as a string and let the common page wrap it. Parts that change in the browser are prepared as
 * data attributes or empty elements, and the page names the script that goes with them. Unknown
 * addresses end in the same 404 page, which is returned like any other reply.
 */
import type {Call, Reply} from '#sandbox/http/handler'
import {type Article, splitArticle, findSection, type Site} from '#sandbox/site/articles'
import {inlineScript, page, readAsset} from '#sandbox/site/page'
import {fullArticle, lead, restOfArticle, teasers} from '#sandbox/site/teasers'

export type SitePage = (site: Site, call: Call) => Reply | Promise<Reply>

/** Entries of the live report, newest first, with the minutes since they were published. */
const reports: [age: number, text: string][] = [
  [2, 'The Vellinmouth Sleeper is in. Breakfast was kippers; there are none left.'],
  [9, 'Passengers applaud at the harbour bridge. The driver asks them to stay seated.'],
  [21, 'Sunrise over the Tarrow viaduct. The whole train has moved to the left-hand windows.'],
  [38, 'The signalman who asked to be woken at every junction has been woken at nine.'],
]

/** Entries that are added to the live report while the user is on the page. */
const toCome = [
  'The first berths for the return are sold. The queue on the platform has started to sing.',
  'The lake line announces its own night train for March.',
  'Lost property so far: one slipper, one trombone.',
]

/**
 * The entries to come travel as JSON in an attribute with single quotes. JSON's own double quotes
 * do no harm there, but an apostrophe in an entry would end the attribute early, so `toCome` must
 * stay free of them.
 */
const liveReport = () => `
<section class="live" aria-labelledby="live">
  <h2 id="live"><span>Live</span> The first sleeper, mile by mile</h2>
  <ol id="reports" aria-live="polite" data-next='${JSON.stringify(toCome)}'>
    ${reports.map(([age, text]) => `<li><time>${age} min</time>${text}</li>`).join('')}
  </ol>
</section>`

const mostRead = (site: Site, list: Article[]) => `
<section class="most-read">
  <h2>Most read</h2>
  <ol>${list.map(({key, headline}) => `<li><a href="${site.address}/read/${key}">${headline.replace(/"/g, '')}</a></li>`).join('')}</ol>
</section>`

export const home: SitePage = site => {
  // The front page needs at least one article for the lead. The ranges below count from the second
  // article and don't overlap: six teasers, then six more further down, and five for the most read
  // list, taken from places 14 to 18 of `others`. With fewer articles, the later blocks get
  // shorter or empty.
  const [first, ...others] = site.articles
  const body = `
<h1 class="unseen">Home</h1>
<div class="front">
  ${lead(site, first!)}
  ${liveReport()}
</div>
${teasers(site, others.slice(0, 6))}
${mostRead(site, others.slice(14, 19))}
${teasers(site, others.slice(6, 12))}`
  return page({title: 'Home', site, body, scripts: ['live.js']})
}

export const latest: SitePage = site => {
  const list = site.articles.slice(0, 40)
  // A set keeps the order of insertion, so the sections appear in the order of their newest place
  // in the list. With "All" there are at most eight chips; articles of further sections are listed
  // without a chip of their own.
  const names = [...new Set(list.map(({section}) => section))].slice(0, 7)
  // Place 0 is "All": it starts pressed and names no section, while the other chips carry the name
  // that the rows repeat in `data-section`.
  const chips = ['All', ...names].map(
    (name, place) => `<button type="button" aria-pressed="${place === 0}" data-section="${place ? name : ''}">${name}</button>`,
  )
  // The time elements are sent empty, with the age as data, so the visible text has to be filled
  // in by a script.
  const rows = list.map(
    ({key, section, headline, age}) =>
      `<li data-section="${section}"><time data-age="${age}"></time><a href="${site.address}/read/${key}"><b>${section}</b>${headline}</a></li>`,
  )
  const body = `
<h1>Latest</h1>
<div class="chips" role="group" aria-label="Section">${chips.join('')}</div>
<ol class="latest" id="latest">${rows.join('')}</ol>`
  return page({title: 'Latest', site, body, scripts: ['latest.js']})
}

/** Short text pages that the settings and the site's footer link to. */
const notes: Record<string, [title: string, text: string]> = {
  offers: [
    'Reader offers',
    'Walks, talks and a better teapot: this week subscribers travel on the Night Line for half the fare.',
  ],
  account: ['Your account', 'This demonstration keeps no accounts. You are very welcome all the same.'],
  'account/delete': ['Delete your account', 'There is nothing to delete here. We would have been sorry to see you go.'],
  customer: [
    'Customer service',
    'Our two readers’ clerks, Odile and Bram, answer letters on the day they come in. Write to 4 Ropewalk Street, Harrowmere.',
  ],
  'tv/tv-guide': ['TV guide', 'Tonight: The Lock Keeper, Soup and, at midnight, Slow Train, in real time.'],
}

/**
 * Returns the reply instead of throwing it, so callers must return it themselves. The newsletter
 * page uses it too.
 */
export const missing = (site: Site) =>
  page({
    title: 'Not found',
    site,
    status: 404,
    body: `<h1>This page has been recycled</h1><p>There is nothing at this address. <a href="${site.address}/">Home</a> is full of things.</p>`,
  })

/** Inline, because the back link must work at once. Until an external script had loaded, the link would open the front page. */
const wayBack = readAsset('back.js')

export const article = (site: Site, key: string | undefined) => {
  const found = site.articles.find(one => one.key === key)
  if (!found) return missing(site)
  // The article itself is left out of its own recommendations. If the section has no other
  // article, the heading below is omitted as well.
  const more = site.articles.filter(({key, section}) => section === found.section && key !== found.key)
  const back = `<a class="back" id="back" href="${site.address}/">Back</a>${inlineScript(wayBack)}`
  const body = `${back}${fullArticle(site, found)}${more.length ? `<h2 class="more">More from ${found.section}</h2>` : ''}${teasers(site, more.slice(0, 3))}`
  // `subscriber.js` is loaded only if the article has a part that is held back. Articles that are
  // shown in full don't need it.
  return page({
    title: found.headline,
    site,
    body,
    scripts: ['saved.js', ...(splitArticle(found).rest.length ? ['subscriber.js'] : [])],
  })
}

/**
 * Answers with a bare fragment of HTML, without head, styles or footer, to be inserted into a page
 * that is already open. An unknown key gives the complete 404 page instead.
 */
export function restFor(site: Site, key: string | undefined): Reply {
  const found = site.articles.find(one => one.key === key)
  return found ? {headers: {'Content-Type': 'text/html; charset=utf-8'}, body: restOfArticle(found)} : missing(site)
}

/**
 * The server has no list of saved articles. It sends an empty container together with the text for
 * the empty state, and `saved.js` has to do the rest.
 */
export const savedArticles: SitePage = site => {
  const body = `
<h1>Your saved articles</h1>
<div class="teasers" id="saved"></div>
<p id="saved-none">Nothing is saved yet. Every story in Home, Latest and Search has a button for it.</p>`
  return page({title: 'Your saved articles', site, body, scripts: ['saved.js']})
}

export const section: SitePage = (site, {params}) => {
  // One slash at the end is dropped, so that "customer/" and "customer" find the same note.
  const name = (params.page ?? '').replace(/\/$/, '')
  // `hasOwn` keeps names such as "constructor" from matching what every object inherits. Notes are
  // tried before sections, so a note hides a section of the same name.
  const note = Object.hasOwn(notes, name) ? notes[name] : undefined
  if (note) return page({title: note[0], site, body: `<h1>${note[0]}</h1><p>${note[1]}</p>`})
  // Only the last part of the path counts for sections: "region/harbour" is looked up as
  // "harbour".
  const found = findSection(site, name.split('/').at(-1) ?? '')
  return found ? page({title: found.title, site, body: `<h1>${found.title}</h1>${teasers(site, found.articles)}`}) : missing(site)
}
