import {type Story, toMarkup} from '#sandbox/content/stories'
import type {Content, Edition, EditionPage} from '#sandbox/publisher/editions'

import {articleBody} from './article-page'
import {webViewPaths, pageDocument, type PagePaths} from './page-document'

interface Teaser {
  content: Content
  story: Story
  label: string
  /** The opening tag of the link or button, without its angle brackets. */
  opening: string
}

export function teaser({content, story, label, opening}: Teaser, surroundings: PagePaths) {
  const image = story.scene ? `<img src="${surroundings.pictureOf(content)}" alt="">` : ''
  const standfirst = story.standfirst ? `<p>${toMarkup(story.standfirst)}</p>` : ''
  const [tag] = opening.split(' ')
  return `<${opening} class="Teaser"><small>${toMarkup(label)}</small><h2>${toMarkup(story.headline)}</h2>${standfirst}${image}</${tag}>`
}

export const dayOf = ({contentPackage}: Edition) =>
  new Date(`${contentPackage.day}T12:00:00`).toLocaleDateString('en-GB', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
  })

export const head = (name: string, note: string) => `<header class="Head"><b>${name}</b><small>${note}</small></header>`

/**
 * Returns teasers for later pages, each with the first article of that page. The front page has teasers for all later pages, any
 * other page only for the next one.
 */
function contents(edition: Edition, page: EditionPage) {
  const later = edition.pages.filter(({number}) => (page.number === 1 ? number > 1 : number === page.number + 1))
  return later.flatMap(({id, category, contents: [first]}) => {
    if (!first?.story) return []
    // Omits the image, because it belongs to the later page, whose files may not be downloaded yet.
    const story = {...first.story, scene: undefined}
    const opening = `button data-message="openTeaser" data-publication-page-id="${id}"`
    return teaser({content: first, story, label: page.number === 1 ? category : `Next: ${category}`, opening}, webViewPaths)
  })
}

/** Returns a page of a digital edition: its articles one below the other, followed by teasers for later pages. */
export function editionPage(edition: Edition, page: EditionPage, origin: string) {
  const isFront = page.number === 1
  const articles = page.contents.flatMap(content => (content.story ? [articleBody(content, content.story, webViewPaths)] : []))
  const teasers = contents(edition, page)
  const onward = teasers.length
    ? `<nav class="Teasers" aria-label="In this edition">${teasers.join('')}</nav>`
    : `<div class="Actions"><button data-message="openUrl" data-url="${origin}/site/offers/" data-open-in-external-browser="false">More from The Quillet</button></div>`
  const top = isFront ? head('The Quillet', dayOf(edition)) : head(page.category, `${page.number} of ${edition.pages.length}`)
  const title = page.contents[0]?.story?.headline ?? page.category
  return pageDocument(title, `${top}\n${articles.join('\n')}\n${onward}`, webViewPaths, isFront ? 'Front' : '')
}
