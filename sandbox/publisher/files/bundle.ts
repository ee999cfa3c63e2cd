import {readFileSync} from 'node:fs'
import path from 'node:path'
import {unzipSync, type Zippable, zipSync} from 'fflate'

import {contentFolder} from '#sandbox/content/library'
import {toMarkup} from '#sandbox/content/stories'
import type {Edition, EditionPage} from '#sandbox/publisher/editions'

import {articlePage, type Surroundings} from './article-page'
import {childPages} from './manifest'

const made = (file: string) => readFileSync(path.join(contentFolder, 'made', file))
const inBundle: Surroundings = {engine: '..', pictureOf: ({story}) => `../pictures/${story?.key}.jpg`}

function sectionPage(page: EditionPage, children: ReturnType<typeof childPages>) {
  const teasers = children.map(
    ({content, story}) => `<a href="../articles/${content.id}.html">
${story.scene ? `<img src="${inBundle.pictureOf(content)}" alt="">` : ''}<small>${toMarkup(story.kicker)}</small><h2>${toMarkup(story.headline)}</h2><p>${toMarkup(story.standfirst)}</p></a>`,
  )
  return `<!doctype html>
<html lang="en-GB"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${page.category}</title>
<link rel="stylesheet" href="../css/page.css"><script src="../page_handler_v4.js"></script>
<style>body{max-width:960px}h1{border-bottom:4px double #1b1a18;padding-bottom:.4rem}main{display:grid;grid-template-columns:repeat(auto-fit,minmax(280px,1fr));gap:28px}a{color:inherit;text-decoration:none}img{width:100%;aspect-ratio:3/2;object-fit:cover;border-radius:3px;display:block;margin-bottom:12px}small{font:700 .75rem Sans,sans-serif;color:#a3271c;text-transform:uppercase}h2{font:700 1.5rem/1.15 Display,serif;margin:.3rem 0}p{margin:0;color:#4a463f}</style></head>
<body><h1>${page.category}</h1><main>${teasers.join('')}</main></body></html>
`
}

/** An edition as a small web site in one archive, with its own copy of the reader engine. */
export function bundle(edition: Edition) {
  const files: Zippable = unzipSync(made('reader.zip'))
  const text = (name: string, content: string) => (files[name] = Buffer.from(content))
  const children = childPages(edition)
  for (const page of edition.pages) {
    text(
      `pages/${page.number}.html`,
      sectionPage(
        page,
        children.filter(child => child.page === page),
      ),
    )
  }
  for (const {content, story} of children) {
    text(`articles/${content.id}.html`, articlePage(content, story, inBundle))
    if (story.scene) files[`pictures/${story.key}.jpg`] = [made(`pictures/${story.key}-large.jpg`), {level: 0}]
  }
  return Buffer.from(zipSync(files, {mtime: '2020-01-01T00:00:00'}))
}
