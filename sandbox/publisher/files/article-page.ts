/*
 * Turns a story into the HTML of an article, either as a body alone or as a complete document. The
 * body combines the byline, pictures, text and action buttons, and `hasItems` in the surroundings
 * decides whether it may refer to separate item files, such as portraits, galleries and the
 * interactive graphic. The buttons only carry a message name and data, so a script outside the
 * body has to act on them.
 */
import {isColumn, type Story, toMarkup} from '#sandbox/content/stories'
import type {Content} from '#sandbox/publisher/editions'
import {interactiveStory} from '#sandbox/publisher/files/interactive'
import {itemId, pictureKinds} from '#sandbox/publisher/ids'

import {attribute, webViewPaths, pageDocument, type PagePaths} from './page-document'

const listen =
  '<svg viewBox="0 0 24 24" aria-hidden="true"><path d="M4 14v-2a8 8 0 0 1 16 0v2M4 14h3v6H5a1 1 0 0 1-1-1zM20 14h-3v6h2a1 1 0 0 0 1-1z"/></svg>'
const share = '<svg viewBox="0 0 24 24" aria-hidden="true"><path d="M12 15V3M8 7l4-4 4 4M6 11H5v10h14V11h-1"/></svg>'

/** Stories with at least this many characters start with a drop cap. */
const LONG = 1400
const WORDS_A_MINUTE = 210

/**
 * Splits the author at each comma followed by a space: the first part becomes the bold name, and
 * the others are listed before the reading time.
 */
function byline({id}: Content, story: Story, {hasItems}: PagePaths) {
  if (!story.author) return ''
  const [name = '', ...place] = story.author.split(', ')
  // Rounds up, so 420 words give 2 minutes and 421 give 3. Even a story without text gets 1,
  // because splitting an empty string returns one element.
  const minutes = Math.ceil(story.paragraphs.join(' ').split(/\s+/).length / WORDS_A_MINUTE)
  // A column displays its author here, and `pictures` omits the main picture under the same
  // condition.
  const portrait = isColumn(story) && hasItems ? `<img src="Image-${itemId(id, 'author')}.png" alt="">` : ''
  const facts = [...place.map(toMarkup), `${minutes} min read`].map(fact => `<span>${fact}</span>`)
  return `<div class="Author">${portrait}<b>${toMarkup(name)}</b>${facts.join('')}</div>`
}

function gallery({id}: Content, story: Story) {
  // The story itself comes first because its own caption belongs to the main picture. The index
  // selects the file's kind, so a story with two gallery entries needs three entries in
  // `pictureKinds`.
  const pictures = [story, ...story.gallery].map(({caption}, index) => {
    const file = `Image-${itemId(id, pictureKinds[index]!)}.jpg`
    const name = attribute(caption)
    return `<button data-picture="${file}" data-caption="${name}" aria-label="Picture ${index + 1}: ${name}"><img src="${file}" alt=""></button>`
  })
  return `<figure><div class="Gallery">${pictures.join('')}</div><figcaption>Tap a picture to see it whole</figcaption></figure>`
}

function pictures(content: Content, story: Story, surroundings: PagePaths) {
  if (!story.scene || (isColumn(story) && surroundings.hasItems)) return ''
  // Without item files, a story with a gallery falls through to the single picture below.
  if (story.gallery.length && surroundings.hasItems) return gallery(content, story)
  const image = `<img src="${surroundings.pictureOf(content)}" alt="${attribute(story.caption)}">`
  return `<figure><button data-message="openImageViewer" data-content-id="${content.id}" aria-label="Enlarge the picture">${image}</button><figcaption>${toMarkup(story.caption)}</figcaption></figure>`
}

const paragraph = (text: string) => `<p${text.startsWith('**') ? ' class="Apart"' : ''}>${toMarkup(text)}</p>`

export function articleBody(content: Content, story: Story, surroundings: PagePaths) {
  const {kicker, headline, standfirst, paragraphs} = story
  // A first paragraph that starts with a quotation mark, a digit or `**` rules out the drop cap,
  // however long the text is.
  const isLong = paragraphs.join('').length > LONG && /^[A-Z]/.test(paragraphs[0] ?? '')
  const graphic =
    story.key === interactiveStory && surroundings.hasItems
      ? `<iframe src="${itemId(content.id, 'interactive')}/index.html" title="Listen to the whale"></iframe>`
      : ''
  return `<div class="ArticleContent">
${kicker ? `<div class="SubTitle">${toMarkup(kicker)}</div>` : ''}
<h1>${toMarkup(headline)}</h1>
${standfirst ? `<div class="Introduction">${toMarkup(standfirst)}</div>` : ''}
${byline(content, story, surroundings)}
${pictures(content, story, surroundings)}
${graphic}
<div class="Text${isLong ? ' Long' : ''}">
${paragraphs.map(paragraph).join('\n')}
</div>
<div class="Actions">
<button data-message="playTTS" data-content-id="${content.id}">${listen}Listen</button>
<button data-message="nextgenSharing" data-content-id="${content.id}" data-title="${encodeURIComponent(headline)}" data-introduction="${encodeURIComponent(standfirst)}">${share}Share</button>
</div>
</div>`
}

export const articlePage = (content: Content, story: Story, surroundings = webViewPaths) =>
  pageDocument(story.headline, articleBody(content, story, surroundings), surroundings)
