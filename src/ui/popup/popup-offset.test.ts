import {expect, test} from 'vitest'

import theme from '#/ui/theme/theme'

import {getPopupOffset} from './popup-offset'

const INSET = 20
const {SizeMediaplayerHeight: player, SizeMediaplayerMargin: margin} = theme.tokens

test.each([
  ['the edge of the screen', {}, 25],
  ['the tab bar', {isTabBarVisible: true}, 49 + INSET + 15],
  ['the footer of an article', {isArticleViewerOpen: true, isActionBarVisible: true}, 49 + 16 + 15],
  ['the action bar', {isActionBarVisible: true}, 49 + INSET + 15],
  ['the audio player', {isMiniPlayerShown: true}, INSET + player + 2 * margin - 16],
  ['the audio player and the tab bar', {isMiniPlayerShown: true, isTabBarVisible: true}, 49 + INSET + player + 2 * margin - 16],
])('places a floating popup above %s', (_, surroundings, offset) => {
  expect(getPopupOffset(surroundings, theme, INSET, true)).toBe(offset)
})
