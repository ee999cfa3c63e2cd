/*
 * Renders the articles of a site as HTML strings: a large lead, a list of teasers and the full
 * article page. splitArticle divides the paragraphs in two. fullArticle prints the open part and,
 * if there is more, a placeholder that carries the address of the rest, while restOfArticle
 * renders that rest separately.
 */
import {toMarkup} from '#sandbox/content/stories'

import {type Article, splitArticle, labelOf, type Site} from './articles'

/**
 * The age is in minutes: 59 gives "59 min ago", 60 gives "1 h ago" and 1439 gives "23 h ago". From
 * 1440 on it is "Yesterday", however old the article is.
 */
function ageOf({age}: Article) {
  if (age < 60) return `${age} min ago`
  return age < 24 * 60 ? `${Math.floor(age / 60)} h ago` : 'Yesterday'
}

/**
 * Without a picture name the result is empty, so no broken image appears. The caption loses its
 * tags because it becomes an attribute. The fixed width and height tell the browser the
 * proportions before the file arrives.
 */
const picture = (site: Site, {picture: name, caption}: Article, isFirst = false) =>
  name
    ? `<img src="${site.address}/pictures/${name}-${isFirst ? 'large' : 'medium'}.jpg" alt="${toMarkup(caption).replace(/<[^>]+>/g, '')}" width="1200" height="800" ${isFirst ? 'fetchpriority="high"' : 'loading="lazy"'}>`
    : ''

const addressOf = (site: Site, {key}: Article) => `${site.address}/read/${key}`

const meta = (article: Article) => `<p class="meta"><b>${toMarkup(labelOf(article))}</b><time>${ageOf(article)}</time></p>`

/**
 * An article without a standfirst shows its first paragraph instead, or an empty one if it has no
 * paragraphs either.
 */
export const lead = (site: Site, article: Article) => `
<article class="lead">
  <a href="${addressOf(site, article)}">
    ${picture(site, article, true)}
    <div>
      ${meta(article)}
      <h2>${toMarkup(article.headline)}</h2>
      <p>${toMarkup(article.standfirst || (article.paragraphs[0] ?? ''))}</p>
    </div>
  </a>
</article>`

const teaser = (site: Site, article: Article) => `
<article class="teaser">
  <a href="${addressOf(site, article)}">
    <div>
      ${meta(article)}
      <h3>${toMarkup(article.headline)}</h3>
    </div>
    ${picture(site, article)}
  </a>
</article>`

export const teasers = (site: Site, list: Article[]) =>
  `<div class="teasers">${list.map(article => teaser(site, article)).join('')}</div>`

const asMarkup = (paragraphs: string[]) => paragraphs.map(paragraph => `<p>${toMarkup(paragraph)}</p>`).join('\n')

/**
 * Returns exactly the paragraphs that fullArticle leaves out, or an empty string if the article
 * has no rest.
 */
export const restOfArticle = (article: Article) => asMarkup(splitArticle(article).rest)

/**
 * Placeholder that `subscriber.js` replaces with the rest of the story. If the user has no access, the placeholder explains how
 * to get it.
 */
const forSubscribers = (site: Site, {key}: Article) => `
<div id="rest" data-address="${site.address}/read/${key}/rest" aria-live="polite">
  <aside class="offer">
    <h2>This story goes on for subscribers</h2>
    <p id="offer-text">The rest of it waits in the application, for those who are signed in.</p>
    <div><button type="button" id="sign-in" hidden>Sign in</button><button type="button" id="sign-up" hidden>Create an account</button><button type="button" id="try-again" hidden>Try again</button></div>
  </aside>
</div>`

/**
 * The rest of the text isn't part of this markup, only its address is. The save button starts
 * hidden, so it stays invisible until a script reveals it.
 */
export const fullArticle = (site: Site, article: Article) => `
<article class="article">
  ${meta(article)}
  <h1>${toMarkup(article.headline)}</h1>
  ${article.standfirst && `<p class="standfirst">${toMarkup(article.standfirst)}</p>`}
  <p class="author">${toMarkup(article.author)}</p>
  <figure>${picture(site, article, true)}<figcaption>${toMarkup(article.caption)}</figcaption></figure>
  <p class="save"><button type="button" id="save" data-key="${article.key}" aria-pressed="false" hidden>Save for later</button></p>
  ${asMarkup(splitArticle(article).open)}
  ${splitArticle(article).rest.length ? forSubscribers(site, article) : ''}
</article>`
