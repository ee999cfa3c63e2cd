/*
 * Describes an edition as plain data: the publication, its files, and its pages with their cards
 * and contents. The publication's format steers the result at several levels, from the list of
 * assets down to the article records, so a new format needs an entry in each place. Page records
 * are built first; for `HtmlBundle`, the article pages are then woven in and everything is
 * renumbered. Items and cards refer to files by id, so the ids must follow the scheme of `itemId`.
 */
import {isColumn, type Story} from '#sandbox/content/stories'
import type {Content, Edition, EditionPage} from '#sandbox/publisher/editions'
import {itemId, pictureKinds} from '#sandbox/publisher/ids'
import {engineOf} from '#sandbox/publisher/versions'

import {interactiveStory} from './interactive'

/**
 * The publication assets, the section pages and the article pages refer to the archive by this
 * name, so they all point to one file.
 */
export const bundleName = ({contentPackage, publication}: Edition) => `publication-html-${contentPackage.id}-${publication.id}`

/**
 * Names of the formats as the manifest spells them. The code itself compares the keys, such as
 * `NewsPaper`, not these values.
 */
const formats = {NewsPaper: 'Replica', TabletOptimized: 'DaziDar', HtmlBundle: 'HtmlBundle'}

/**
 * Returns the articles of an edition in the format `HtmlBundle`. Each article is a page of its own, which the user opens from its
 * teaser on `page`.
 */
export const childPages = (edition: Edition) =>
  edition.pages.flatMap(page =>
    page.contents.flatMap(content => (content.story ? [{id: content.id, page, content, story: content.story}] : [])),
  )

/** Only longer stories have an audio version. Unlike short stories, they have a standfirst. */
const hasAudioVersion = ({standfirst}: Story) => !!standfirst

function contentItems({id, story, advert}: Content, origin: string) {
  const link = (parameters: Record<string, string>) => ({
    id: itemId(id, 'link'),
    contentItemType: 'ad/url',
    position: 2,
    caption: '',
    parameters,
  })
  if (advert) return [link({url: `${origin}/advertisers/${advert}?target=_blank`})]
  // A story without a scene gets no items at all, even if it has a standfirst, an author or a
  // gallery.
  if (!story?.scene) return []
  // The picture must stay first, because `card` takes item 0 as its main image. The audio item
  // reuses `link`, so it has the id and position of a link and differs in its type. Gallery
  // pictures start at `pictureKinds[1]`, as index 0 is the main picture: for content 71000302 the
  // first one gets id 710003025 and position 5. The ids have room for five gallery pictures, up to
  // 710003029.
  return [
    {id: itemId(id, 'picture'), contentItemType: 'image/jpeg', position: 1, caption: story.caption},
    ...(hasAudioVersion(story) ? [{...link({url: `${origin}/site/sounds/${story.key}.wav`}), contentItemType: 'audio/url'}] : []),
    ...(story.key === interactiveStory
      ? [{id: itemId(id, 'interactive'), contentItemType: 'external/zip', position: 3, caption: ''}]
      : []),
    ...(isColumn(story)
      ? [{id: itemId(id, 'author'), contentItemType: 'authorImage/png', position: 4, caption: story.author}]
      : []),
    ...story.gallery.map(({caption}, index) => ({
      id: itemId(id, pictureKinds[index + 1]!),
      contentItemType: 'image/jpeg',
      position: index + 5,
      caption,
    })),
  ]
}

/**
 * `withArticle` is true for `NewsPaper`, where the article is a file of its own, listed here under
 * the content id. The representative image has the same id as the picture item and depends on the
 * same scene.
 */
const contentRecord = (content: Content, origin: string, withArticle: boolean) => ({
  contentId: content.id,
  contentItems: contentItems(content, origin),
  contentAssets: withArticle && content.story ? [{id: String(content.id), type: 'alb/html'}] : [],
  ...(content.story?.scene ? {representativeImage: {id: itemId(content.id, 'picture')}} : {}),
})

const cardTypes = ['Thumbnail', 'Article', 'Gallery', 'GalleryDark']

function card({contents, number, id, category}: EditionPage, origin: string) {
  const lead = contents.find(({story}) => story?.scene)
  // The types rotate with the page number: page 2 gets `Article`, page 4 `GalleryDark`, page 5
  // `Thumbnail` again, and page 6 `Article`. A page without a scene falls back to the thumbnail,
  // whatever its turn.
  const cardType = lead ? cardTypes[(number - 1) % cardTypes.length] : 'Thumbnail'
  if (!lead?.story || cardType === 'Thumbnail') return {cardType: 'Thumbnail', content: {title: category, thumbnailId: id}}
  const {kicker, headline, standfirst, author, paragraphs} = lead.story
  return {
    cardType,
    content: {
      title: headline,
      superTitle: kicker,
      intro: standfirst,
      body: paragraphs[0],
      authors: author ? [author.split(', ')[0]] : [],
      mainImage: contentItems(lead, origin)[0],
    },
    parameters: {topic: category},
  }
}

function pagesOf(edition: Edition, origin: string) {
  const {format} = edition.publication
  // The asset lists for all three formats are built, and `[format]` picks one.
  const pages = edition.pages.map(page => ({
    publicationPageId: page.id,
    pageNumber: page.number,
    pageCategory: page.category,
    card: format === 'NewsPaper' ? null : card(page, origin),
    pageAssets: {
      NewsPaper: [
        {id: String(page.id), type: 'application/pdf'},
        {id: String(page.id), type: 'preview/jpeg'},
      ],
      TabletOptimized: [{id: String(page.id), type: 'text/html'}],
      HtmlBundle: [{id: bundleName(edition), type: 'asset/zip'}],
    }[format],
    content: page.contents.map(content => contentRecord(content, origin, format === 'NewsPaper')),
    ...(format === 'HtmlBundle' ? {pageIndexPath: `pages/${page.number}.html`, parentPublicationPageId: null} : {}),
  }))
  if (format !== 'HtmlBundle') return pages
  // An article page uses its content id as page id and names its section page as parent. It has no
  // page number until the merge below.
  const children = childPages(edition).map(({page, content, id}) => ({
    publicationPageId: id,
    pageCategory: page.category,
    card: null,
    pageAssets: [{id: bundleName(edition), type: 'asset/zip'}],
    content: [contentRecord(content, origin, false)],
    pageIndexPath: `articles/${content.id}.html`,
    parentPublicationPageId: page.id,
  }))
  // Puts the article pages straight after their section page and numbers the result from 1. If
  // page 1 has two articles and page 2 has one, the sections become 1 and 4 and the articles 2, 3
  // and 5. `pageIndexPath` was set before, so the second section still points to `pages/2.html`.
  return pages
    .flatMap(page => [page, ...children.filter(child => child.parentPublicationPageId === page.publicationPageId)])
    .map((page, index) => ({...page, pageNumber: index + 1}))
}

/** Returns the manifest of an edition, which lists all its other files. */
export function manifest(edition: Edition, origin: string) {
  const {contentPackage, publication} = edition
  const {format, id, name} = publication
  return {
    manifestVersion: '1.0',
    format: formats[format],
    contentPackageId: contentPackage.id,
    publicationId: id,
    publicationName: name,
    publicationDate: `${contentPackage.day}T00:00:00`,
    publicationAssets: [
      ...(format === 'HtmlBundle'
        ? [{id: bundleName(edition), type: 'asset/zip'}]
        : [{id: engineOf(edition.publication), type: 'nextGenReader/zip'}]),
      {id: `metadata-${id}`, type: 'metadata/json'},
      ...(format === 'NewsPaper' ? [{id: `coordinates-${id}`, type: 'coordinates/json'}] : []),
    ],
    pages: pagesOf(edition, origin),
  }
}
