import {expect, test} from 'vitest'

import {makeArticle, makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {AMetadata} from '#/catalogue/metadata'
import {EManifestFormat} from '#/core/config/reading-formats'

import {findArticleInView} from './article-in-view'

const articles = [
  {publicationPageId: 11, contentId: 1},
  {publicationPageId: 111, contentId: 1, parentPublicationPageId: 11},
  {publicationPageId: 12, contentId: 2},
]
const bundle = parseManifestData(
  makeManifest({
    format: EManifestFormat.HTML_BUNDLE,
    pages: articles.map(({contentId, ...page}, index) => ({...page, pageNumber: index + 1, content: [makeArticle(contentId)]})),
  }),
)
const metadata = new AMetadata({
  Metadata: {},
  Pages: articles.map(({publicationPageId: PublicationPageId, contentId: ContentId}) => ({
    PublicationPageId,
    Metadata: {},
    Content: [{ContentId, Metadata: {ContentReference: `article-${ContentId}`}}],
  })),
} as never)

test('ignores linked articles when it looks for the article on screen in an HTML bundle', () => {
  expect(findArticleInView(bundle, metadata, [1])).toEqual({
    publicationPageId: 12,
    contentId: 2,
    contentReference: 'article-2',
  })
})
