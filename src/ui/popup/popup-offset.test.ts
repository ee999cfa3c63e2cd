import {expect, test} from 'vitest'

import theme from '#/ui/theme/theme'

import {getPopupOffset} from './popup-offset'

const INSET = 20
const {SizeMediaplayerHeight: player, SizeMediaplayerMargin: margin} = theme.tokens

test.each([
  ['nothing', {}, 25],
  ['the tab bar', {isTabBarVisible: true}, 49 + INSET + 15],
  ['an article viewer', {isArticleViewerOpen: true, isActionBarVisible: true}, 49 + 16 + 15],
  ['the action bar', {isActionBarVisible: true}, 49 + INSET + 15],
  ['the player alone', {isMiniPlayerShown: true}, INSET + player + 2 * margin - 16],
  ['the player on the tab bar', {isMiniPlayerShown: true, isTabBarVisible: true}, 49 + INSET + player + 2 * margin - 16],
])('a floating popup stands above %s', (_, surroundings, offset) => {
  expect(getPopupOffset(surroundings, theme, INSET, true)).toBe(offset)
})
