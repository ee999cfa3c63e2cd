import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {EManifestFormat} from '#/core/config/reading-formats'

/** A small printed edition: two pages of news that share an article, a page of sport, and a page without a section. */
export const makeManifest = (changes: Partial<RawManifest> = {}): RawManifest => ({
  manifestVersion: '1.3',
  format: EManifestFormat.REPLICA,
  contentPackageId: 40,
  publicationId: 812,
  publicationName: 'Morning',
  publicationDate: '2024-03-05T04:00:00',
  publicationAssets: [
    {id: '4.2', type: EAssetType.NG_READER_ZIP},
    {id: 'areas', type: EAssetType.COORDINATES_JSON},
    {id: 'facts', type: EAssetType.METADATA_JSON},
  ],
  pages: [
    {publicationPageId: 11, pageNumber: 1, pageCategory: ' News ', content: [makeArticle(1)]},
    {publicationPageId: 12, pageNumber: 2, pageCategory: 'news', content: [makeArticle(2), makeArticle(1)]},
    {publicationPageId: 13, pageNumber: 3, pageCategory: 'Sport', content: [makeArticle(3)]},
    {publicationPageId: 14, pageNumber: 4},
  ],
  ...changes,
})

export const makeArticle = (contentId: number) => ({contentId, contentAssets: [{id: `${contentId}0`, type: 'alb/html'}]})
