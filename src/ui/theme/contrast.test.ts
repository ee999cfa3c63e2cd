import {expect, test} from 'vitest'

import {themes, type DesignTokens} from '#title/theme/tokens'

import {getContrast, pickReadableBackground} from './contrast'

type ColorToken = Extract<keyof DesignTokens, `Color${string}`>

/** Texts by the background on which they stand. */
const texts: Partial<Record<ColorToken, ColorToken[]>> = {
  ColorArchiveDeleteButtonBackgroundcolor: ['ColorArchiveDeleteButtonText'],
  ColorArchiveDeleteInstructionBackgroundcolor: ['ColorArchiveDeleteInstructionText', 'ColorTextAccent'],
  ColorAuthBackgroundcolorTablet: ['ColorAuthSocialText', 'ColorSignInFormSignUpLinkColor'],
  ColorBackgroundDefault: ['ColorTextDefault', 'ColorTextSubdued', 'ColorListSectiontitleText', 'ColorSwiperitemTextInactive'],
  ColorBackgroundModal: ['ColorModalTitleText'],
  ColorBottomMenuBarBackgroundcolor: ['ColorModuleiconTextActive', 'ColorModuleiconTextInactive'],
  ColorButtonSecondaryBackgroundcolor: ['ColorButtonSecondaryText'],
  ColorCardlistsBackgroundcolor: ['ColorCardlistsDescriptionText', 'ColorTextAccent'],
  ColorErrorBackgroundcolor: ['ColorErrorTitle', 'ColorErrorSubtitle'],
  ColorFullMediaPlayerQueueRemoveBackgroundColor: ['ColorFullMediaPlayerQueueRemoveText'],
  ColorHeaderBackgroundcolor: ['ColorHeaderText', 'ColorHeaderRegionSelectionText', 'ColorButtonHeaderLabel'],
  ColorKioskLoginBannerBackgroundcolor: ['ColorKioskLoginBannerTitleColor', 'ColorKioskLoginBannerCtaText'],
  ColorKioskReadingFormatBannerBackgroundcolor: ['ColorKioskReadingFormatBannerTitle', 'ColorKioskReadingFormatBannerCtaText'],
  ColorListitemDefaultBackgroundcolor: ['ColorTextDefault', 'ColorTextAlert', 'ColorTextInactive', 'ColorListItemPickerText'],
  ColorListitemInvertedBackgroundcolor: ['ColorListitemInvertedText'],
  ColorMediaplayerBackground: ['ColorMediaplayerTitleText', 'ColorMediaplayerSubtitleText', 'ColorSelectorTextNotSelected'],
  ColorOnboardingContinueButtonBackgroundcolor: ['ColorOnboardingContinueButtonText'],
  ColorOnboardingFooterBackgroundcolor: ['ColorOnboardingFooterSkipText', 'ColorTextbuttonSecondaryText'],
  ColorPublicationCardLabelBackgroundcolor: ['ColorPublicationCardSubtitleText', 'ColorPublicationCardSupertitleText'],
  ColorSearchBarBackgroundcolor: ['ColorSearchBarPlaceholderText'],
  ColorSelectorBackgroundActive: ['ColorSelectorTextSelected'],
  ColorSettingsBackgroundColor: ['ColorSettingsMenuItemLink', 'ColorTextAccent'],
  ColorSplashBackgroundcolor: ['ColorSplashTitle', 'ColorSplashDescription'],
  ColorSwiperitemBackgroundcolorActive: ['ColorSwiperitemTextActive'],
  ColorTableOfContentsBackgroundcolor: ['ColorTableOfContentsText'],
}

test.each(['light', 'dark'] as const)('texts can be read on their backgrounds in the %s mode', mode => {
  const tokens = themes[mode]
  const faint = Object.entries(texts).flatMap(([background, names]) =>
    names
      .filter(name => getContrast(tokens[name], tokens[background as ColorToken]) < 4.5)
      .map(name => `${name} on ${background}`),
  )
  expect(faint).toEqual([])
})

test('a text gets the first background on which it can be read', () => {
  expect(getContrast('#000000', '#ffffff')).toBeCloseTo(21)
  expect(pickReadableBackground('#212529', '#ffffff', '#222222')).toBe('#ffffff')
  expect(pickReadableBackground('#ffffff', '#ffffff', '#222222')).toBe('#222222')
  expect(pickReadableBackground('#808080', '#808080', '#8a8a8a')).toBe('#808080')
})
