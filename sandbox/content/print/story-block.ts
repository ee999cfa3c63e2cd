/*
 * Turns a story into article markup in one of two forms: storyBlock for a given size and column
 * count, besideBlock with the text next to the picture. Both share the byline and picture helpers
 * and pass text through toMarkup.
 */
import {drawScene} from '#sandbox/content/scenes/scene'
import {type Story, toMarkup} from '#sandbox/content/stories'

import {smallAdvert} from './adverts'

export type Size = 'huge' | 'large' | 'medium' | 'small'

export const picture = (scene: string, name: string, caption = '') =>
  `<figure><div class="picture">${drawScene(scene, name)}</div>${caption ? `<figcaption>${toMarkup(caption)}</figcaption>` : ''}</figure>`

/**
 * The part before the first comma and space is set in bold, the rest is joined again: A, B, C
 * gives a bold A followed by B, C. An empty author gives no paragraph.
 */
function byline(author: string) {
  const [name = '', ...place] = author.split(', ')
  return author ? `<p class="author"><b>${toMarkup(name)}</b> ${toMarkup(place.join(', '))}</p>` : ''
}

/**
 * One paragraph without the leading asterisks makes the story running text. A story with no
 * paragraphs counts as a list.
 */
const isList = (story: Story) => story.paragraphs.every(paragraph => paragraph.startsWith('**'))

/**
 * An article. Its image fills the remaining height, so that all columns end at the bottom of the page. Stories without an image
 * get a small advertisement instead.
 */
export function storyBlock(story: Story, size: Size, columns: number, more = '') {
  const list = isList(story)
  // The quotes are left open on purpose: this closes the class attribute and starts a style
  // attribute, which the closing quote in the template ends. Three columns give class="list wide"
  // style="column-count:3".
  const wide = columns > 1 ? ` wide" style="column-count:${columns}` : ''
  const paragraphs = story.paragraphs
    .map(text => `<p${text.startsWith('**') ? ' class="run"' : ''}>${toMarkup(text)}</p>`)
    .join('')
  return `<article class="story ${size} ${more}" data-story="${story.key}">
    ${story.kicker && story.kicker !== story.headline ? `<p class="kicker">${toMarkup(story.kicker)}</p>` : ''}
    <h2>${toMarkup(story.headline)}</h2>
    ${story.standfirst ? `<p class="standfirst">${toMarkup(story.standfirst)}</p>` : ''}
    ${byline(story.author)}
    ${story.scene ? picture(story.scene, story.key, story.caption) : ''}
    ${list ? `<div class="list${wide}">${paragraphs}</div>` : `<div class="text" style="column-count:${columns}">${paragraphs}</div>`}
    ${story.scene ? '' : smallAdvert(story.key)}
  </article>`
}

/** A short story with its image on the right. */
export function besideBlock(story: Story) {
  const paragraphs = story.paragraphs.map(text => `<p>${toMarkup(text)}</p>`).join('')
  return `<article class="story medium beside" data-story="${story.key}">
    <div><p class="kicker">${toMarkup(story.kicker)}</p><h2>${toMarkup(story.headline)}</h2>${byline(story.author)}<div class="text">${paragraphs}</div></div>
    ${picture(story.scene ?? '', story.key, story.caption)}
  </article>`
}
