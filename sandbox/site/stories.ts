/*
 * Chooses the articles of the sandbox site and renders them as HTML strings. storiesOf flattens
 * the library into a list of Placed entries, which card, lead and row turn into links to the
 * reading address of a story, and article renders the story itself. They share pictureOf, so the
 * picture's address depends on the story's key alone.
 */
import type {Library} from '#sandbox/content/library'
import {type Story, toMarkup} from '#sandbox/content/stories'

export interface Placed {
  story: Story
  category: string
}

/** Every article with a picture, today's first. */
export function storiesOf({pages}: Library): Placed[] {
  // The order of these prefixes is the order of the result. Editions whose key starts with none of
  // them are left out.
  const order = ['today', 'harbour', 'orchard', 'summit', 'lantern', 'webview', 'bundle', 'proof']
  const seen = new Set<string>()
  return order.flatMap(edition =>
    [...pages].flatMap(([key, {category, stories}]) =>
      stories.flatMap(story => {
        // A story that occurs in several editions stays at its first place, with the category it
        // has there. The hyphen makes the whole first part of the key count: "today-1" matches,
        // "todays-1" doesn't.
        if (!key.startsWith(`${edition}-`) || !story.scene || seen.has(story.key)) return []
        seen.add(story.key)
        return [{story, category}]
      }),
    ),
  )
}

export const pictureOf = ({key}: Story) => `/site/pictures/${key}.jpg`

export const card = ({story}: Placed) =>
  `<a href="/site/read/${story.key}"><img src="${pictureOf(story)}" alt="" loading="lazy"><div class="kicker">${toMarkup(story.kicker)}</div><h3>${toMarkup(story.headline)}</h3></a>`

export const lead = ({story}: Placed) =>
  `<a class="lead" href="/site/read/${story.key}"><img src="${pictureOf(story)}" alt=""><div><div class="kicker">${toMarkup(story.kicker)}</div><h2>${toMarkup(story.headline)}</h2><p class="soft">${toMarkup(story.standfirst)}</p></div></a>`

/** A line of the news ticker, newest first, a quarter of an hour apart. */
export function row({story}: Placed, index: number) {
  // Row 0 is 4 minutes old, row 1 is 21 and row 2 is 38, counted back from the moment of
  // rendering.
  const time = new Date(Date.now() - (index * 17 + 4) * 60_000)
  const clock = `${String(time.getHours()).padStart(2, '0')}.${String(time.getMinutes()).padStart(2, '0')}`
  return `<a href="/site/read/${story.key}"><time>${clock}</time><div><h3>${toMarkup(story.headline)}</h3><span class="soft">${toMarkup(story.standfirst || story.kicker)}</span></div><img src="${pictureOf(story)}" alt="" loading="lazy"></a>`
}

/**
 * Accepts stories without a scene too, which storiesOf filters out, and omits the figure for them.
 */
export const article = (story: Story) => `<article class="story">
<div class="kicker">${toMarkup(story.kicker)}</div><h1>${toMarkup(story.headline)}</h1>
<p class="standfirst">${toMarkup(story.standfirst)}</p><b>${toMarkup(story.author)}</b>
${story.scene ? `<figure style="margin:0"><img src="${pictureOf(story)}" alt=""><figcaption>${toMarkup(story.caption)}</figcaption></figure>` : ''}
${story.paragraphs.map(text => `<p>${toMarkup(text)}</p>`).join('\n')}
</article>`
