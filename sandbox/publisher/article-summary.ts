import {toPlain} from '#sandbox/content/stories'

import type {Content, Edition} from './editions'
import {childPages} from './files/manifest'

const LONGEST_SUMMARY = 160

function shorten(text: string) {
  if (text.length <= LONGEST_SUMMARY) return text
  return `${text.slice(0, text.lastIndexOf(' ', LONGEST_SUMMARY))}…`
}

/** Returns the page to open for an article. In the format `HtmlBundle`, each article has its own page. */
function pageOf(edition: Edition, content: Content) {
  const own = edition.publication.format === 'HtmlBundle' && childPages(edition).find(child => child.content.id === content.id)
  return own || edition.pages.find(page => page.contents.includes(content))
}

/** Describes an article in the format of search results and saved articles. */
export function articleSummary(edition: Edition, content: Content) {
  const {contentPackage, publication, pages} = edition
  const {key, headline, standfirst, paragraphs} = content.story!
  return {
    ContentReference: `quillet-${key}`,
    ContentPackageId: contentPackage.id,
    PublicationId: publication.id,
    PublicationPageId: pageOf(edition, content)!.id,
    ContentId: content.id,
    Section: pages.find(page => page.contents.includes(content))!.category,
    Title: toPlain(headline),
    Summary: shorten(toPlain(standfirst || paragraphs[0] || '')),
    PublicationDate: `${contentPackage.day}T00:00:00`,
  }
}
