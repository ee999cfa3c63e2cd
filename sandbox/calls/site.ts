import {readFileSync} from 'node:fs'
import {readFile} from 'node:fs/promises'
import path from 'node:path'
import {unzipSync} from 'fflate'

import {contentFolder, type Library} from '#sandbox/content/library'
import {typeOf} from '#sandbox/http/application-files'
import {notFound, type Reply, type Routes} from '#sandbox/http/exchange'
import type {Story} from '#sandbox/content/stories'
import type {Editions} from '#sandbox/publisher/editions'
import {sitePage} from '#sandbox/site/layout'
import {puzzlePage} from '#sandbox/site/puzzle-page'
import {article, card, lead, row, storiesOf} from '#sandbox/site/stories'

const made = path.join(contentFolder, 'made')

/** Sections of the site and the pages of the paper that fill them. */
const sections: Record<string, [title: string, ...categories: string[]]> = {
  news: ['News', 'News'],
  'world-news': ['World', 'World'],
  opinion: ['Opinion', 'Opinion'],
  business: ['Business', 'Business'],
  money: ['Money', 'Business'],
  culture: ['Culture', 'Culture', 'Books', 'Pictures'],
  travel: ['Travel', 'Travel'],
  sport: ['Sport', 'Sport'],
  people: ['People', 'Lives'],
  lifestyle: ['Lifestyle', 'Home', 'Garden', 'Food'],
  'health-fitness': ['Health and Fitness', 'Food', 'Sport'],
  letters: ['Letters', 'Opinion'],
}

/** Plain pages that settings and advertisements lead to. */
const notes: Record<string, [title: string, text: string]> = {
  offers: [
    'Reader offers',
    'Walks, talks and a better teapot: this week subscribers travel on the Night Line for half the fare.',
  ],
  account: ['Your account', 'This demonstration keeps no accounts. You are very welcome all the same.'],
  'account/delete': ['Delete your account', 'There is nothing to delete here. We would have been sorry to see you go.'],
  contact: [
    'Write to us',
    'Letters reach the desk at readers@quillet.invalid. Short ones are printed, long ones are read aloud.',
  ],
  'saved-articles': ['Your saved articles', 'Nothing saved yet. Good things are worth a second look.'],
  'tv/tv-guide': ['TV guide', 'Tonight: The Lock Keeper, Soup and, at midnight, Slow Train, in real time.'],
  'podcasts-more': ['Podcasts', 'The Slow Desk returns on Friday with an hour about benches.'],
}

const page = (title: string, current: string, body: string): Reply => ({
  headers: {'Content-Type': 'text/html; charset=utf-8'},
  body: sitePage(title, current, body),
})

const escape = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;')

/** The newspaper's web site, which the application shows in its tabs. */
export function siteCalls(library: Library, editions: Editions): Routes {
  const stories = storiesOf(library)
  let engine: Record<string, Uint8Array> | undefined
  const read = (story: Story | undefined) => {
    if (!story) throw notFound('such article')
    return page(story.headline, '', article(story))
  }
  const listing = (title: string, current: string, [first, ...rest]: typeof stories) =>
    page(title, current, (first ? lead(first) : '') + `<div class="grid">${rest.map(card).join('')}</div>`)

  return {
    'GET /site': () => ({status: 302, headers: {Location: '/site/'}}),
    'GET /site/': () => listing('Home', '', stories.slice(0, 21)),
    'GET /site/latest/': () =>
      page('Latest', 'latest', `<h1>Latest</h1><div class="rows">${stories.slice(0, 30).map(row).join('')}</div>`),
    'GET /site/puzzles/ta/': () => page('Puzzles', 'puzzles', puzzlePage()),
    'GET /site/search/': ({query}) => {
      const words = (query.q ?? '').toLowerCase().match(/\p{L}+/gu) ?? []
      const has = (text: string, word: string) => ` ${text.toLowerCase().replace(/[^\p{L}]+/gu, ' ')}`.includes(` ${word}`)
      const textOf = ({story}: (typeof stories)[number]) =>
        [story.kicker, story.headline, story.standfirst, ...story.paragraphs].join(' ')
      const hits = words.length ? stories.filter(placed => words.every(word => has(textOf(placed), word))) : []
      const form = `<form><input type="search" name="q" value="${escape(query.q ?? '')}" aria-label="Search" placeholder="Trains, bread, owls"><button>Search</button></form>`
      const outcome = words.length
        ? `<p class="soft">${hits.length || 'No'} ${hits.length === 1 ? 'article' : 'articles'}</p>`
        : ''
      return page('Search', 'search', `<h1>Search</h1>${form}${outcome}<div class="grid">${hits.map(card).join('')}</div>`)
    },
    'GET /site/read/{key}': ({params}) => read(library.stories.get(params.key ?? '')),
    'GET /site/shared/{package}/{publication}/{page}/{content}': ({params}) =>
      read(editions.findContent(Number(params.content))?.content.story),
    'GET /site/engine/{file*}': ({params}) => {
      engine ??= unzipSync(readFileSync(path.join(made, 'reader.zip')))
      const body = engine[params.file ?? '']
      if (!body) throw notFound(`file ${params.file}`)
      return {headers: {'Content-Type': typeOf(params.file ?? ''), 'Cache-Control': 'max-age=86400'}, body: Buffer.from(body)}
    },
    'GET /site/pictures/{key}.jpg': async ({params}) => {
      if (!library.stories.has(params.key ?? '')) throw notFound(`picture ${params.key}`)
      return {headers: {'Content-Type': 'image/jpeg'}, body: await readFile(path.join(made, `pictures/${params.key}-large.jpg`))}
    },
    'GET /site/pictures/': () =>
      listing(
        'Pictures',
        '',
        stories.filter(({category}) => category === 'Pictures' || category === 'Travel'),
      ),
    'GET /site/{section*}': ({params}) => {
      const name = (params.section ?? '').replace(/\/$/, '')
      const note = notes[name]
      if (note) return page(note[0], name, `<article class="story"><h1>${note[0]}</h1><p>${note[1]}</p></article>`)
      const section = sections[name]
      if (!section) throw notFound(`page ${name}`)
      const [title, ...categories] = section
      return listing(
        title,
        name,
        stories.filter(({category}) => categories.includes(category)),
      )
    },
  }
}
