import {expect, test} from 'vitest'

import {getEnrichmentPosition, getPageEnrichments} from '#/catalogue/formats/enrichments'
import {fetchSuggestedAction, fetchSuggestedActionForContent} from '#/catalogue/formats/suggested-actions'
import {
  EEnrichmentHorizontalPosition as Horizontal,
  EEnrichmentVerticalPosition as Vertical,
} from '#/core/config/groups/enrichment'
import {EBrowserType} from '#/core/navigation/browser-types'

const contentOf = (contentId: number, ...parameters: ({url?: string; suggestedAction?: string} | undefined)[]) => ({
  contentId,
  contentItems: parameters.map((one, id) => ({id, contentItemType: 'ad/url', parameters: one})),
})

const newWindow = {url: 'https://a.example/?target=_blank'}
const inside = {url: 'https://b.example/', suggestedAction: 'openALB'}

test('opens the link of an article with the first valid action in its content items', () => {
  const content = contentOf(1, undefined, {suggestedAction: 'dance'}, newWindow, inside)
  const actionFor = (options: object) => fetchSuggestedActionForContent({content, ...options})?.suggestedAction
  expect(actionFor({})).toBe('openExternalBrowser')
  expect(actionFor({browserForNewWindows: EBrowserType.INAPP})).toBe('openInAppBrowser')
  expect(actionFor({browserForNewWindows: null})).toBeUndefined()
  expect(fetchSuggestedAction(1, {contents: [content]})).toEqual({...newWindow, suggestedAction: 'openThroughLinkHandling'})
  expect(fetchSuggestedActionForContent({content: contentOf(1, inside, newWindow)})).toBe(inside)
  expect(fetchSuggestedAction(2, {contents: [content]})).toBeUndefined()
  expect(newWindow).not.toHaveProperty('suggestedAction')
})

test('returns a link icon for each article with a link and a known position', () => {
  const content = [contentOf(1, newWindow), contentOf(2, inside), contentOf(3, inside), contentOf(4)]
  const manifest = {pages: [{publicationPageId: 9, pageNumber: 1, content}]}
  const areas = [1, 2, 4].map(ContentId => ({ContentId, StartX: 0, StartY: 50_000, Width: 10_000, Height: 20_000}))
  const coordinates = {Pages: [{PublicationPageId: 9, Content: areas}]}
  const symbolsWith = (options: object) => getPageEnrichments(manifest, 9, coordinates, options).map(({symbolPath}) => symbolPath)
  expect(symbolsWith({})).toEqual(['asset:/external-link-enrichment.png', 'asset:/link-enrichment.png'])
  expect(symbolsWith({iconPathUrl: 'own.png', browserForNewWindows: null})).toEqual(['own.png'])
  expect(getPageEnrichments(manifest, 8, coordinates, {})).toEqual([])
  expect(getPageEnrichments(manifest, 9, undefined, {})).toEqual([])
})

test.each([
  {options: {}, point: [0.9, 0.5], alignment: [0, 0]},
  {options: {horizontalPosition: Horizontal.RIGHT, verticalPosition: Vertical.BOTTOM}, point: [1, 0.7], alignment: [1, 1]},
  {options: {horizontalPosition: Horizontal.CENTER, verticalPosition: Vertical.CENTER}, point: [1, 0.6], alignment: [0.5, 0.5]},
])('aligns link icons with the article and keeps them on the page: $options', ({options, point, alignment}) => {
  const position = getEnrichmentPosition(20_000, 20_000, 90_000, 50_000, options)
  expect([position.xCoordinatePage, position.yCoordinatePage]).toEqual(point)
  expect([position.xCoordinateAlignment, position.yCoordinateAlignment]).toEqual(alignment)
})
