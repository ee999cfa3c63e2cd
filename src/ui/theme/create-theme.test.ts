import {expect, test} from 'vitest'

import {themes} from '#title/theme/tokens'

import {createDefaultTheme, createTheme, themeCreator} from './create-theme'
import theme from './theme'

const androidPhone = {isTablet: false, isAndroid: true}
const iosTablet = {isTablet: true, isAndroid: false}

test("merges the newspaper's own theme into the default theme", () => {
  const {fonts, x} = createTheme(androidPhone)
  expect(fonts).toEqual({main: 'Tessal News UI', headerTitle: 'Tessal News UI', sliderTitle: 'Tessal News UI'})
  expect(x.components.button).toEqual({borderRadius: 24, maxWidth: 480, title: {fontWeight: 'normal'}})
  expect(x.fonts).toMatchObject({bottomMenuBar: 'Tessal News UI', reader: 'Pellam News Deck'})
  expect(createDefaultTheme(androidPhone).x.components.onboardingPageTitle).toMatchObject({
    titleFontSize: 32,
    titleLineHeight: 39,
  })
})

test('adapts font sizes, font weights and widths to the device type', () => {
  const [phone, tablet] = [createTheme(androidPhone).x, createTheme(iosTablet).x]
  expect([phone.bottomMenuBar.iconListMaxWidth, tablet.bottomMenuBar.iconListMaxWidth]).toEqual([480, 600])
  expect([phone.cardlistsScreen.title.fontSize, tablet.cardlistsScreen.title.fontSize]).toEqual([44, 58])
  expect([phone.cardlistsScreen.superTitle.fontWeight, tablet.cardlistsScreen.superTitle.fontWeight]).toEqual(['bold', 600])
  expect([phone.margins.compensateNavigationFont, tablet.margins.compensateNavigationFont]).toEqual([0, 2])
})

test('keeps the default colours if a theme layer defines none', () => {
  expect(themeCreator(theme, {tokens: undefined}).tokens).toEqual(themes.light)
  expect(themeCreator(theme, {tokens: themes.dark}).tokens.ColorTextDefault).toBe('#222222')
  expect(theme.tokens.ColorTextDefault).toBe('#000000')
})

test('defines the same tokens in the same order for light and dark mode', () => {
  expect(Object.keys(themes.light)).toHaveLength(619)
  expect(Object.keys(themes.dark)).toEqual(Object.keys(themes.light))
})
