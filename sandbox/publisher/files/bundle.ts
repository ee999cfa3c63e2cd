/*
 * Turns an edition into static HTML inside a ZIP. The unpacked entries of `reader.zip` form the
 * base, section pages and article pages are added to the same map by path, and the map is zipped
 * at the end. One list from `childPages` feeds both the teasers and the article files, so links
 * and file names agree on the ids. The page paths must also equal the `pageIndexPath` values that
 * the manifest gives for this format.
 */
import {readFileSync} from 'node:fs'
import path from 'node:path'
import {unzipSync, type Zippable, zipSync} from 'fflate'

import {contentFolder} from '#sandbox/content/library'
import type {Edition, EditionPage} from '#sandbox/publisher/editions'

import {articlePage} from './article-page'
import {dayOf, head, teaser} from './edition-page'
import {childPages} from './manifest'
import {pageDocument, type PagePaths} from './page-document'

const made = (file: string) => readFileSync(path.join(contentFolder, 'made', file))
/**
 * Pages lie in `pages/` or `articles/`, one level below the root, so `..` reaches the root from
 * both. A deeper folder would break the script, style and picture paths.
 */
const inBundle: PagePaths = {engine: '..', pictureOf: ({story}) => `../pictures/${story?.key}.jpg`}

/** Returns a page with teasers for its articles. The first page also has a teaser for the main article of each later page. */
function sectionPage(edition: Edition, page: EditionPage, children: ReturnType<typeof childPages>, origin: string) {
  // Children come in page order, so a child whose predecessor has another page is the first of its
  // page. Children on pages 1, 1, 2, 2, 3 give the leads at indexes 0, 2 and 4; page 1 then shows
  // 0 and 1, followed by 2 and 4.
  const leads = children.filter(({page: other}, index) => other !== children[index - 1]?.page)
  const shown = [...children.filter(child => child.page === page), ...(page.number === 1 ? leads.slice(1) : [])]
  const teasers = shown.map(({content, story}) => {
    const opening = `a href="../articles/${content.id}.html" data-page-reference="${story.key}"`
    return teaser({content, story, label: story.kicker, opening}, inBundle)
  })
  const isFront = page.number === 1
  const top = isFront ? head('The Quillet', dayOf(edition)) : head(page.category, `${page.number} of ${edition.pages.length}`)
  const outside = `<div class="Actions"><a class="link" href="${origin}/site/offers/">More from The Quillet</a></div>`
  const isLast = page.number === edition.pages.length
  const body = `${top}<nav class="Teasers" aria-label="${page.category}">${teasers.join('')}</nav>${isLast ? outside : ''}`
  return pageDocument(page.category, body, inBundle, isFront ? 'Sections Front' : 'Sections')
}

/** Packs an edition as a ZIP archive: a small web site with its own copy of the script that renders it. */
export function bundle(edition: Edition, origin: string) {
  const files: Zippable = unzipSync(made('reader.zip'))
  const text = (name: string, content: string) => (files[name] = Buffer.from(content))
  const children = childPages(edition)
  for (const page of edition.pages) {
    text(`pages/${page.number}.html`, sectionPage(edition, page, children, origin))
  }
  for (const {content, story} of children) {
    text(`articles/${content.id}.html`, articlePage(content, story, inBundle))
    // JPEG data is already compressed, so level 0 stores it as it is and saves the time of
    // deflating it again.
    if (story.scene) files[`pictures/${story.key}.jpg`] = [made(`pictures/${story.key}-large.jpg`), {level: 0}]
  }
  // Without a fixed time, fflate would stamp the entries with the current time, and the same
  // edition would give different bytes on each call.
  return Buffer.from(zipSync(files, {mtime: '2020-01-01T00:00:00'}))
}
