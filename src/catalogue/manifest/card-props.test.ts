/*
 * Tests which fields of a card's content reach the props of article and gallery cards, and which
 * cards count as thumbnails. The article cases start from content with every competing field
 * filled in and remove fields step by step, so each case shows what comes next in the order of
 * preference.
 */
import {expect, test} from 'vitest'

import {getArticleCardProps, getGalleryCardProps} from '#/catalogue/manifest/card-props'
import {isThumbnail} from '#/catalogue/manifest/cards'
import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'

const manifest = new ManifestV1(makeManifest())
const image = (id: number) => ({id, contentItemType: 'image/png'})
const sourceOf = (id: number) => ({uri: `file://${manifest.publicationFolderPath}/Image-${id}.png`})

const everything = {
  superTitle: 'Own',
  header: {title: 'Header'},
  firstAuthorImage: image(1),
  authors: ['Ada', 'Ben'],
  mainImage: image(2),
  intro: 'Intro',
  body: 'Body',
}

// The first case keeps both images, and the author wins. An empty `header` makes the topic the
// super title, and an empty `intro` gives way to the text.
test.each([
  {missing: {}, expected: {superTitle: 'Header', author: 'Ada', authorImgSrc: sourceOf(1)}},
  {missing: {firstAuthorImage: undefined}, expected: {imgSrc: sourceOf(2)}},
  {
    missing: {firstAuthorImage: undefined, mainImage: undefined, header: {}},
    expected: {superTitle: 'Topic', standFirst: 'Intro'},
  },
  {missing: {firstAuthorImage: undefined, mainImage: undefined, intro: ''}, expected: {body: 'Body'}},
])('shows only one of author, image, introduction and text in an article card: $expected', ({missing, expected}) => {
  const props = getArticleCardProps({testID: 'card'}, {...everything, ...missing}, 'Topic', manifest)
  // `toEqual` ignores keys that are undefined, so the missing sponsor fields needn't be listed.
  expect(props).toEqual({testID: 'card', superTitle: 'Header', title: '', ...expected})
})

test('returns no image for a gallery card whose content has none', () => {
  expect(getGalleryCardProps({}, {title: 'Views'}, true, manifest)).toEqual({isLight: true, title: 'Views'})
})

test('treats all card types except articles and galleries as page thumbnails', () => {
  // The two recognised types are written in different letter case on purpose of the check. A
  // missing type, like a missing card below, counts as a thumbnail.
  const kinds = ['article', 'GALLERYDARK', 'Thumbnail', undefined]
  expect(kinds.map(cardType => isThumbnail({cardType}))).toEqual([false, false, true, true])
  expect(isThumbnail(null)).toBe(true)
})
