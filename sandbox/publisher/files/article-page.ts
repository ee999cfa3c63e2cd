import {isColumn, type Story, toMarkup} from '#sandbox/content/stories'
import type {Content, Edition, EditionPage} from '#sandbox/publisher/editions'
import {interactiveStory} from '#sandbox/publisher/files/interactive'
import {itemId} from '#sandbox/publisher/ids'

const attribute = (text: string) => text.replace(/&/g, '&amp;').replace(/"/g, '&quot;')

/** Where page files of an edition find the reader engine, each other and their pictures. */
export interface Surroundings {
  engine: string
  pictureOf: (content: Content) => string
  /** Only pages that lie beside their files show author portraits and interactive graphics. */
  hasItems?: boolean
}

export const besideEngine: Surroundings = {
  engine: '..',
  pictureOf: ({id}) => `Image-${itemId(id, 'picture')}.jpg`,
  hasItems: true,
}

const document = (title: string, body: string, {engine}: Surroundings) =>
  `<!doctype html>
<html lang="en-GB">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${toMarkup(title)}</title>
<link rel="stylesheet" href="${engine}/css/page.css">
<script src="${engine}/page_handler_v4.js"></script>
</head>
<body>
${body}
</body>
</html>
`

function articleBody(content: Content, story: Story, surroundings: Surroundings) {
  const picture = story.scene
    ? `<figure><button data-message="openImageViewer" data-content-id="${content.id}" aria-label="Enlarge the picture"><img src="${surroundings.pictureOf(content)}" alt="${attribute(story.caption)}"></button><figcaption>${toMarkup(story.caption)}</figcaption></figure>`
    : ''
  const portrait = isColumn(story) && surroundings.hasItems ? `<img src="Image-${itemId(content.id, 'author')}.png" alt="">` : ''
  const interactive = story.key === interactiveStory && surroundings.hasItems
  const graphic = interactive
    ? `<iframe src="${itemId(content.id, 'interactive')}/index.html" title="Listen to the whale"></iframe>`
    : ''
  return `<div class="ArticleContent">
<div class="SubTitle">${toMarkup(story.kicker)}</div>
<h1>${toMarkup(story.headline)}</h1>
${story.standfirst ? `<div class="Introduction">${toMarkup(story.standfirst)}</div>` : ''}
${story.author ? `<div class="Author">${portrait}${toMarkup(story.author)}</div>` : ''}
${picture}
${graphic}
<div class="Text">
${story.paragraphs.map(text => `<p>${toMarkup(text)}</p>`).join('\n')}
</div>
<button data-message="playTTS" data-content-id="${content.id}">Listen</button>
<button data-message="nextgenSharing" data-content-id="${content.id}" data-title="${attribute(story.headline)}" data-introduction="${attribute(story.standfirst)}">Share</button>
</div>`
}

export const articlePage = (content: Content, story: Story, surroundings = besideEngine) =>
  document(story.headline, articleBody(content, story, surroundings), surroundings)

/** A page of a web-view edition: its articles one below the other, and the way to the next page. */
export function editionPage(edition: Edition, page: EditionPage, origin: string) {
  const articles = page.contents.flatMap(content => (content.story ? [articleBody(content, content.story, besideEngine)] : []))
  const next = edition.pages[page.number]
  const teaser = next?.contents[0]?.story
  const more = teaser
    ? `<button class="Teaser" data-message="openTeaser" data-publication-page-id="${next.id}"><small>${next.category}</small>${toMarkup(teaser.headline)}</button>`
    : `<button data-message="openUrl" data-url="${origin}/site/offers/" data-open-in-external-browser="true">More from The Quillet</button>`
  return document(page.contents[0]?.story?.headline ?? page.category, `${articles.join('\n')}\n${more}`, besideEngine)
}
