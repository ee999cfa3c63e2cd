import {gzipSync} from 'node:zlib'

import {expect, test} from 'vitest'

import {getAllTracksForManifest} from '#/catalogue/article-tracks'
import {makeArticle, makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {getContentMetadata, getPageMetadataByPageNumber} from '#/catalogue/metadata'
import {getMetadata, loadCoordinates} from '#/catalogue/metadata-files'
import {storePublicationManifestData} from '#/catalogue/stored-manifests'
import {toFileUri} from '#/core/file-system/paths'
import {t} from '#/i18n/translate'
import {files} from '#/platform/files'

const recorded = (contentId: number) => ({
  ...makeArticle(contentId),
  contentItems: [
    {id: contentId * 100, contentItemType: 'audio/url', parameters: {url: `https://a.example/${contentId}.mp3`}},
    {id: 7, contentItemType: 'image/png'},
  ],
  representativeImage: {id: 7},
})

const pages = [
  {publicationPageId: 11, pageNumber: 1, content: [recorded(1), makeArticle(2)]},
  {publicationPageId: 12, pageNumber: 2, content: [recorded(3), recorded(4), recorded(5)]},
]
const rawManifest = makeManifest({pages})
const manifest = new ManifestV1(rawManifest)
const {publicationFolderPath, metadataFilePath, coordinatesFilePath} = manifest

const articleFacts = (ContentId: number, facts: object) => ({ContentId, Metadata: facts})
const metadataFile = {
  PublicationId: 812,
  Metadata: {ProductName: 'Paper'},
  Pages: [
    {
      PublicationPageId: 11,
      Metadata: {PageReference: 'front', ThumbnailUrl: 'front.jpg'},
      Content: [articleFacts(1, {ContentReference: 'story', Title: 'A story', Author: ''})],
    },
    {
      PublicationPageId: 12,
      Metadata: {},
      Content: [articleFacts(3, {ContentReference: 'story', Title: ''}), articleFacts(5, {ContentReference: ''})],
    },
    {PublicationPageId: 13, Metadata: {}},
  ],
}

async function store(path: string, content: string) {
  await files.makeFolder(toFileUri(publicationFolderPath))
  await files.writeText(toFileUri(path), content)
}

test('returns an audio track for each article with a recording', async () => {
  expect(await getAllTracksForManifest(manifest)).toEqual([])
  await store(metadataFilePath, JSON.stringify(metadataFile))
  await storePublicationManifestData(manifest.publicationId, rawManifest)
  const tracks = await getAllTracksForManifest(manifest)
  const date = 'Tue Mar 5 2024'
  expect(tracks.map(({id, title}) => ({id, title}))).toEqual([
    {id: 'story', title: 'A story'},
    {id: '400', title: t('albSpeaker.fallbackTitle')},
    {id: '500', title: t('albSpeaker.fallbackTitle')},
  ])
  expect(tracks[0]).toMatchObject({
    url: 'https://a.example/1.mp3',
    date,
    contentId: '1',
    artwork: `file://${publicationFolderPath}/Image-7.png`,
    triggeredBy: {type: 'article', publicationId: '812', pageNumber: 1, contentId: '1'},
  })
})

test('finds the metadata of a page or article by its page number', async () => {
  await store(metadataFilePath, JSON.stringify(metadataFile))
  const metadata = (await getMetadata(metadataFilePath))!
  expect(metadata).toMatchObject({publicationId: '812', productName: 'Paper'})
  expect(getPageMetadataByPageNumber(manifest, metadata, 1)).toBe(metadata.getPageByPageReference('front'))
  expect(getContentMetadata(manifest, metadata, 1, 1)?.metadata).toMatchObject({title: 'A story', author: undefined})
  expect(getContentMetadata(manifest, metadata, 9, 1)).toBeUndefined()
  expect(metadata.getContent(1, metadata.getPage(13)!)).toBeUndefined()
})

test.each(['', '{"PublicationId": 1}', 'null', 'no json'])('ignores a metadata file with the content %j', async text => {
  await store(metadataFilePath, text)
  expect(await getMetadata(metadataFilePath)).toBeUndefined()
  expect(await getMetadata('')).toBeUndefined()
})

const areas = [{ContentId: 1, StartX: 0, StartY: 0, Width: 5, Height: 5}]
const front = {PublicationPageId: 11, Content: areas}

test.each([
  ['{"Pages": []}', {Pages: []}],
  [
    JSON.stringify({Pages: [null, {Content: areas}, front, {...front, Content: [null, ...areas, {ContentId: 2}]}]}),
    {Pages: [front, front]},
  ],
  ['{"Pages": [{"PublicationPageId": 11}]}', {Pages: [{PublicationPageId: 11, Content: []}]}],
  ['{"Pages": [null]}', undefined],
  ['{"Pages": {}}', undefined],
  ['null', undefined],
])('reads only the valid article positions from a coordinates file that contains %s', async (text, coordinates) => {
  await store(coordinatesFilePath, text)
  expect(await loadCoordinates(coordinatesFilePath)).toEqual(coordinates)
})

test('reads a coordinates file that is still gzipped', async () => {
  await files.makeFolder(toFileUri(publicationFolderPath))
  await files.writeBytes(toFileUri(coordinatesFilePath), gzipSync('{"Pages": []}'))
  expect(await loadCoordinates(coordinatesFilePath)).toEqual({Pages: []})
})
