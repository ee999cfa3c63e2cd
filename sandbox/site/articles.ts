import {existsSync} from 'node:fs'
import path from 'node:path'

import {contentFolder, type Library} from '#sandbox/content/library'
import {isColumn, type Story, toPlain} from '#sandbox/content/stories'

export interface Article extends Story {
  section: string
  /** File name of the image, without size and extension. */
  picture?: string
  /** Minutes since the article was published. */
  age: number
}

const pictures = path.join(contentFolder, 'made/pictures')
const pictureOf = ({key}: Story) => (existsSync(path.join(pictures, `${key}-medium.jpg`)) ? key : undefined)

/** Keys of the first stories on the front page, in order. All other stories follow. */
const front = [
  'night-trains',
  'canal-swim',
  'silent-election',
  'post-boat',
  'honest-insurer',
  'hill-climb',
  'moss-clock',
  'column-kettle',
  'border-cafe',
  'borrowed-orchestra',
  'lantern-night',
  'boot-library',
  'ski-jump',
  'moon-garden',
  'summit-hut',
]

const rank = ({key}: Story) => (front.indexOf(key) + 1 || front.length + 1) - 1

/** The newspaper's web site. */
export interface Site {
  /** "/site", or "/site-qa3" for another environment. */
  address: string
  /** Newest first. */
  articles: Article[]
}

/** Returns all stories that have an image. */
export function listArticles({pages}: Library): Article[] {
  const found = new Map<string, Omit<Article, 'age'>>()
  for (const {category, stories} of pages.values()) {
    for (const story of stories) {
      const picture = pictureOf(story)
      if (picture && !found.has(story.key)) found.set(story.key, {...story, section: category, picture})
    }
  }
  return [...found.values()].sort((a, b) => rank(a) - rank(b)).map((story, place) => ({...story, age: 4 + place * 13}))
}

/**
 * Sections of the site, by the last segment of their path. `shows` lists the newspaper's sections whose articles appear there.
 */
const sections: Record<string, {title: string; shows: string[]}> = {
  news: {title: 'News', shows: ['News', 'Weather', 'Towns']},
  'world-news': {title: 'World', shows: ['World']},
  sport: {title: 'Sport', shows: ['Sport']},
  money: {title: 'Money', shows: ['Money', 'Business']},
  business: {title: 'Business', shows: ['Business']},
  travel: {title: 'Travel', shows: ['Features', 'Railways', 'Islands', 'Mountains']},
  'health-fitness': {title: 'Health and Fitness', shows: ['Science', 'Sport']},
  opinion: {title: 'Opinion', shows: ['Opinion']},
  people: {title: 'People', shows: ['Lives', 'Features']},
  lifestyle: {title: 'Lifestyle', shows: ['Home', 'Garden', 'Gardens', 'Food', 'Features']},
  culture: {title: 'Culture', shows: ['Culture', 'Books', 'Pictures']},
  letters: {title: 'Letters', shows: ['Opinion']},
  pictures: {title: 'Pictures', shows: ['Pictures', 'Features']},
}

export const findSection = ({articles}: Site, name: string) => {
  const section = Object.hasOwn(sections, name) ? sections[name] : undefined
  return section && {title: section.title, articles: articles.filter(article => section.shows.includes(article.section))}
}

/** Returns the stories that contain all words. If one of the words is in the headline, the story comes first. */
export function searchStories<Found extends Story>(stories: Found[], words: string) {
  const wanted = words.toLowerCase().split(/\s+/).filter(Boolean)
  const textOf = ({headline, standfirst, kicker, author, paragraphs}: Story) =>
    toPlain([headline, standfirst, kicker, author, ...paragraphs].join(' ')).toLowerCase()
  const isInTitle = ({headline}: Story) => wanted.some(word => headline.toLowerCase().includes(word))
  const matches = wanted.length ? stories.filter(story => wanted.every(word => textOf(story).includes(word))) : []
  return matches.sort((a, b) => Number(isInTitle(b)) - Number(isInTitle(a)))
}

export const search = ({articles}: Site, words: string) => searchStories(articles, words)

const isLongRead = ({paragraphs}: Article) => paragraphs.length > 6

/** Splits an article into the free part and the part for subscribers. */
export const splitArticle = (article: Article) => {
  const end = isLongRead(article) ? 2 : article.paragraphs.length
  return {open: article.paragraphs.slice(0, end), rest: article.paragraphs.slice(end)}
}

export const labelOf = (article: Article) => (isColumn(article) ? 'Opinion' : article.kicker || article.section)
