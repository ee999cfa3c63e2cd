/*
 * Serves the podcast page and the sound files behind its play buttons. The page puts the first
 * episode on top, then the shows as filter buttons and the remaining episodes as rows; buttons and
 * rows are linked by the show's name, and play buttons carry the episode's key. The same key later
 * selects the recording, which may also belong to an article. Some episodes have a deliberate
 * fault, which the sound reply acts out.
 */
import type {Call, Reply} from '#sandbox/http/handler'
import {notFound} from '#sandbox/http/handler'
import {answerRange} from '#sandbox/http/ranges'
import type {Site} from '#sandbox/site/articles'
import {type Episode, episodes, shows} from '#sandbox/site/episodes'
import {page} from '#sandbox/site/page'
import {record} from '#sandbox/sounds/recordings'
import {RATE} from '#sandbox/sounds/wav'

const picture = (site: Site, key: string, size = 'medium') =>
  `<img src="${site.address}/pictures/${key}-${size}.jpg" alt="" width="1200" height="800" loading="lazy">`

/**
 * Below a minute the seconds are exact, above it they are rounded to the nearest minute: 59 gives
 * "59 sec", 89 gives "1 min" and 90 gives "2 min".
 */
const lengthOf = ({seconds}: Episode) => (seconds < 60 ? `${seconds} sec` : `${Math.round(seconds / 60)} min`)

const playButton = ({key, title, show}: Episode) =>
  `<button type="button" class="play" data-id="${key}" data-title="${title}" data-artist="${show}" aria-label="Play ${title}"></button>`

const newest = (site: Site, episode: Episode) => `
<section class="newest">
  ${picture(site, episode.key, 'large')}
  <div>
    <p class="meta"><b>${episode.show}</b> New · ${lengthOf(episode)}</p>
    <h2>${episode.title}</h2>
    <p>${episode.text}</p>
  </div>
  ${playButton(episode)}
</section>`

const show = (site: Site, {name, key, count}: (typeof shows)[number]) => `
<li><button type="button" data-show="${name}" aria-pressed="false">${picture(site, key)}<b>${name}</b>${count} ${count > 1 ? 'episodes' : 'episode'}</button></li>`

const row = (site: Site, episode: Episode) => `
<li data-show="${episode.show}">
  ${picture(site, episode.key)}
  <div>
    <p class="meta"><b>${episode.show}</b> ${lengthOf(episode)}</p>
    <h3>${episode.title}</h3>
    <p>${episode.text}</p>
    <button type="button" class="next" data-id="${episode.key}" aria-label="Play ${episode.title} next">Play next</button>
  </div>
  ${playButton(episode)}
</li>`

export function podcasts(site: Site) {
  // The cast promises at least one episode, as the top of the page can't be built without it. That
  // episode isn't repeated in the list below.
  const [first, ...others] = episodes as [Episode, ...Episode[]]
  return page({
    title: 'Podcasts',
    site,
    hasMasthead: false,
    scripts: ['podcasts.js'],
    body: `
<h1 class="unseen">Podcasts</h1>
${newest(site, first)}
<ul class="shows" aria-label="Shows">${shows.map(one => show(site, one)).join('')}</ul>
<ul class="episodes">${others.map(episode => row(site, episode)).join('')}</ul>`,
  })
}

/**
 * Share of `RATE` that an episode with the fault "slow" gets as its bytes per second. Other
 * recordings get no limit here.
 */
const SLOW = 0.8

/** The audio file of an episode, or of an article that is read aloud. */
export function sound({articles}: Site, call: Call): Reply {
  const {key = ''} = call.params
  const episode = episodes.find(one => one.key === key)
  const story = articles.find(one => one.key === key)
  // The fault "missing" counts even if an article has the same key. Otherwise one match, episode
  // or article, is enough.
  if (episode?.fault === 'missing' || !(episode || story)) throw notFound(`recording ${key}`)
  // Spoken text comes from the article with this key. Music has none, even if such an article
  // exists.
  const text = episode?.isMusic ? undefined : story?.paragraphs.join(' ')
  // Articles have no length of their own, so 45 seconds are passed for them.
  const file = record({name: key, text, seconds: episode?.seconds ?? 45})
  const reply = answerRange(call, file, {'Content-Type': 'audio/wav', 'Cache-Control': 'public, max-age=86400'})
  return {...reply, bytesPerSecond: episode?.fault === 'slow' ? SLOW * RATE : undefined}
}
