import {expect, test, vi} from 'vitest'

import {makeArticle, makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {navigate} from '#/core/navigation/navigation-service'

import {openArticle} from './open-article'

vi.mock('#/core/navigation/navigation-service', () => ({navigate: vi.fn()}))

test('opens an article, but no picture that has none', () => {
  const picture = {contentId: 2}
  const pages = [{publicationPageId: 11, pageNumber: 1, content: [makeArticle(1), picture]}]
  const manifest = parseManifestData(makeManifest({pages}))
  const id = {publicationId: '812', contentPackageId: '40', downloadToken: ''}
  expect(() => openArticle(manifest, id, picture.contentId, 1)).toThrow()
  expect(navigate).not.toHaveBeenCalled()
  openArticle(manifest, id, 1, 1)
  expect(navigate).toHaveBeenCalledWith('ArticleViewer', expect.objectContaining({contentId: 1}))
})
