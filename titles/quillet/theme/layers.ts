import type {ComponentSettings} from '#/ui/theme/component-settings'
import type {DeviceKind, PartialLayer, ThemeValues} from '#/ui/theme/types'

import {themes} from './tokens'

const ui = 'Tessal News UI'
const uiRegular = 'TessalNewsUI-Regular'
const uiMedium = 'TessalNewsUI-Medium'
const text = 'Pellam News Text'
const deck = 'Pellam News Deck'

/** Overrides the app's default sizes and fonts. */
export const basicTheme: PartialLayer<ThemeValues> = {
  fonts: {main: ui, headerTitle: ui, sliderTitle: ui},
  weights: {normal: 'normal', bold: 'bold'},
  fontSizes: {xs: 12, s: 15, m: 17, l: 18, xl: 20, xxl: 22},
}

const cardLists = ({isTablet, isAndroid}: DeviceKind): PartialLayer<ComponentSettings['cardlistsScreen']> => ({
  headerMaxWidth: isTablet ? 600 : 486,
  headerImage: {aspectRatio: 1.6},
  titleMargins: 12,
  showTitleBorder: true,
  superTitle: {
    font: text,
    fontSize: isTablet ? 24 : 22,
    fontWeight: isAndroid ? 'bold' : 600,
    lineHeight: isTablet ? 28 : 26,
    letterSpacing: 0,
  },
  title: {
    font: text,
    fontSize: isTablet ? 58 : 44,
    fontWeight: 400,
    lineHeight: isTablet ? 60 : 46,
    letterSpacing: 0,
  },
  subTitle: {
    font: uiMedium,
    fontSize: isTablet ? 18 : 16,
    lineHeight: isTablet ? 20 : 18,
    letterSpacing: 0.01,
    fontWeight: 500,
  },
  description: {
    font: uiRegular,
    fontSize: isTablet ? 15 : 13,
    fontStyle: 'normal',
    fontWeight: 400,
    lineHeight: isTablet ? 19 : 17,
    letterSpacing: 0,
  },
})

const componentSettings = (device: DeviceKind): PartialLayer<ComponentSettings> => ({
  margins: {
    compensateSeeAllIcon: -3,
    ...(device.isAndroid ? {} : {compensateNavigationFont: 2, compensateNavigationFontReader: 0}),
  },
  shadows: {large: {boxShadow: '0px 4px 4px rgba(0, 0, 0, 0.1)', elevation: 3}},
  components: {
    contentPackageList: {title: {fontWeight: 'bold'}},
    button: {borderRadius: 24},
    onboardingPageTitle: {tabletSidePadding: true, titleFontSize: 32, titleLineHeight: 35},
  },
  fonts: {
    titleMainCp: ui,
    titleCpList: ui,
    mainCpList: text,
    reader: deck,
    sponsor: 'Optima',
    cardList: {
      card: {
        superTitle: uiMedium,
        title: text,
        titleBold: 'Pellam News Text-Bold',
        subTitle: uiMedium,
        date: uiRegular,
        superTitleBold: 'TessalNewsUI-Bold',
      },
    },
    mediaPlayer: {title: uiMedium, subTitle: uiMedium},
  },
  loginScreen: {showClientLogoOnTablet: true},
  cardlistsScreen: cardLists(device),
  articleCard: {title: {font: deck}, superTitle: {font: ui}},
  contentPackage: {actionIconSize: 20, downloadIconSize: 20, downloadIconThickness: 1},
  onboardingScreen: {title: {fontFamily: deck}, description: {fontFamily: deck}},
  listItemList: {sectionTitle: {fontWeight: 'bold', fontSize: 17, textTransform: 'none', lineHeight: 20}},
  automaticDownloadSettings: {
    title: {fontWeight: 'bold', fontSize: 17},
    body: {fontSize: 15, lineHeight: 20},
    footer: {fontSize: 12},
    clickableTextStyled: {fontSize: 12},
  },
  publicationCard: {mainPubTitle: {fontSize: 15}},
})

/** Overrides the app's default component settings, and adds the design tokens of the light theme. */
export const extendedTheme = (device: DeviceKind) => ({x: componentSettings(device), tokens: themes.light})
