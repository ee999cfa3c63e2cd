/*
 * Produces two plain objects about an edition: descriptive facts for its pages and articles, and
 * the rectangles of the contents on each page. In the format `HtmlBundle` an article appears twice
 * among the facts, under its section page and under a page of its own, because the manifest lists
 * both pages. Contents without a story add no facts, but they do have a rectangle.
 */
import {toPlain} from '#sandbox/content/stories'
import type {Content, Edition} from '#sandbox/publisher/editions'

import {childPages} from './manifest'

/**
 * Returns a list so that `flatMap` drops contents without a story. The paragraphs are joined with
 * a space before counting; otherwise the last word of one and the first of the next would count as
 * one. Paragraphs of 2 and 3 words give 5.
 */
function contentFacts({id, story}: Content, origin: string) {
  if (!story) return []
  return [
    {
      ContentId: id,
      Metadata: {
        ContentReference: `quillet-${story.key}`,
        Author: story.author.split(', ')[0] ?? '',
        Title: toPlain(story.headline),
        WordCount: story.paragraphs.join(' ').split(/\s+/).length,
        NumberOfImages: story.scene ? 1 : 0,
        NumberOfVideos: 0,
        ShareUrl: `${origin}/site/read/${story.key}`,
      },
    },
  ]
}

/** Returns the metadata of an edition, its pages and its articles. */
export function metadata(edition: Edition, origin: string) {
  const {contentPackage, publication, pages} = edition
  const {day} = contentPackage
  const pageFacts = (id: number, reference: string, contents: Content[]) => ({
    PublicationPageId: id,
    Metadata: {
      PageReference: reference,
      ThumbnailUrl: `${origin}/zkm-zkq/Preview/640/900/${id}`,
      PageTrackingObject: {page: reference},
    },
    Content: contents.flatMap(content => contentFacts(content, origin)),
  })
  // The same condition as in the manifest, so that the page ids in both files match.
  const children = publication.format === 'HtmlBundle' ? childPages(edition) : []
  // This is the sixth page. In a shorter weekend edition it is undefined, and the insertion is
  // left out, as on other days.
  const promoted = publication.edition === 'weekend' ? pages[5] : undefined
  return {
    PublicationId: publication.id,
    Metadata: {
      ProductName: 'The Quillet',
      ContentPackageName: `The Quillet ${day}`,
      PublicationTitleName: publication.name,
      PublicationType: publication.type,
      BundleDateTime: `${day}T00:00:00`,
      EditionName: 'National',
      PublicationTrackingObject: {edition: publication.edition},
    },
    Pages: [
      ...pages.map(page => pageFacts(page.id, page.key, page.contents)),
      ...children.map(({id, content, story}) => pageFacts(id, story.key, [content])),
    ],
    ...(promoted ? {promotedContentInsertions: [{publicationPageId: promoted.id, insertAfterPageNumber: 3}]} : {}),
  }
}

/**
 * If areas overlap, the first one in the list receives the tap. Advertisements come first, because they can be inside the column
 * of an article.
 */
const inTapOrder = (contents: Content[]) => contents.toSorted((a, b) => Number(!a.advert) - Number(!b.advert))

/**
 * Pages without contents are left out. The order of `Content` carries meaning: article,
 * advertisement, article becomes advertisement, article, article, with the articles in their
 * former order because the sort is stable.
 */
export const coordinates = ({pages}: Edition) => ({
  Pages: pages.flatMap(({id, contents}) =>
    contents.length
      ? [
          {
            PublicationPageId: id,
            Content: inTapOrder(contents).map(({id: content, area}) => ({
              ContentId: content,
              StartX: area.x,
              StartY: area.y,
              Width: area.width,
              Height: area.height,
            })),
          },
        ]
      : [],
  ),
})
