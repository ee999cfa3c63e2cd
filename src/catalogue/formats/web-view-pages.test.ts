/*
 * Checks how web view pages are built from a manifest and then grouped. The printed edition is
 * read with several start pages, which decide where a continued article is listed. The HTML bundle
 * goes through the same function without a start page, and that result is the input for the
 * grouping.
 */
import {expect, test} from 'vitest'

import {getWebViewPublicationPages, groupPagesByParentPublicationPageId} from '#/catalogue/formats/web-view-pages'
import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {config} from '#/core/config/config'
import {EManifestFormat} from '#/core/config/reading-formats'

const printed = new ManifestV1(makeManifest())

// Article 1 is on pages 11 and 12. With start index 2, page 13 is read first, then 12 and 11
// backwards, so article 1 is taken on 12 and skipped on 11.
test.each([
  {start: undefined, articles: []},
  {start: 0, articles: ['1 on 11', '2 on 12', '3 on 13']},
  {start: 1, articles: ['2 on 12', '1 on 12', '3 on 13']},
  {start: 2, articles: ['2 on 12', '1 on 12', '3 on 13']},
  {start: 4, articles: ['2 on 12', '1 on 12', '3 on 13']},
])('lists each article of a printed edition once, starting from page $start', ({start, articles}) => {
  const pages = getWebViewPublicationPages(printed, start)
  expect(pages.map(page => `${page.publicationPageId} on ${page.publicationPDFPageId}`)).toEqual(articles)
})

test('creates a serializable page object for each article', () => {
  const [first] = getWebViewPublicationPages(printed, 0)
  const pageSource = `${printed.publicationFolderPath}/content-10.html`
  expect(first).toMatchObject({pageNumber: 1, pageSource, pageAssetIds: ['812-content-10.html'], card: null})
  // The function is called on the page object, so it has to work without the manifest as `this`.
  expect(first?.getContentItemUrl({id: 7, contentItemType: 'image/png'})).toBe(`${printed.publicationFolderPath}/Image-7.png`)
  // Route parameters must be serializable.
  expect(JSON.parse(JSON.stringify(first))).toEqual(first)
})

const bundle = new ManifestV1(
  makeManifest({
    format: EManifestFormat.HTML_BUNDLE,
    pages: [7, 3, null, 12, 3].map((parentPublicationPageId, index) => ({
      publicationPageId: index,
      pageNumber: index + 1,
      pageIndexPath: `p${index}/index.html`,
      parentPublicationPageId,
    })),
  }),
)

test('groups the pages of an HTML bundle by their parent page', () => {
  const pages = getWebViewPublicationPages(bundle)
  expect(pages[1]?.pageSource).toBe(`${bundle.HTMLBundlePublicationFolderPath}/p1/index.html`)
  const idsOfGroups = (id: number) =>
    groupPagesByParentPublicationPageId(id, pages).map(group => group.map(page => page.publicationPageId))
  // The parents 3, 7 and 12 are sorted as numbers; as text, 12 would come first. Page 2 has no
  // parent, so it is in no group.
  expect(idsOfGroups(4)).toEqual([[1, 4], [0], [3]])

  const {contentSource} = config.articleViewer
  config.articleViewer.contentSource = 'section'
  // Page 2 gives one empty group, not an empty list.
  expect([idsOfGroups(4), idsOfGroups(2)]).toEqual([[[1, 4]], [[]]])
  config.articleViewer.contentSource = contentSource
})
