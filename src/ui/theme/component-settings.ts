import type {FontWeight, TextTransform} from './style-types'
import type {DeviceKind, Theme, ThemeValues} from './types'

export type ComponentSettings = ReturnType<typeof createComponentSettings>

export const getComponentSettings = (theme: Theme): ComponentSettings => theme.x

const createShadow = (boxShadow: string, elevation: number) => ({boxShadow, elevation})

const createCardListText = (values: ThemeValues, size: 'l' | 'xl' | 'xxl', lineHeight: 'm' | 'xl' | 'xxl') => ({
  font: values.fonts.headerTitle,
  fontSize: values.fontSizes[size],
  fontStyle: values.styles.normal,
  fontWeight: values.weights.normal,
  lineHeight: values.lineHeights[lineHeight],
  letterSpacing: 0,
})

/** "Cp" stands for "content package": a newspaper issue with its supplements. */
const createFonts = ({main, headerTitle}: ThemeValues['fonts']) => ({
  titleMainCp: headerTitle,
  titleCpList: headerTitle,
  mainCpList: main,
  reader: headerTitle,
  sponsor: main,
  onboardingContinueButton: main,
  onboardingSkipButton: main,
  bottomMenuBar: main,
  fontSliderDescription: main,
  listItemLargeText: main,
  readingFormatSheetButton: main,
  error: main,
  cardList: {
    card: {
      superTitle: headerTitle,
      title: headerTitle,
      titleBold: headerTitle,
      subTitle: headerTitle,
      date: main,
      superTitleBold: headerTitle,
    },
  },
  mediaPlayer: {title: headerTitle, subTitle: headerTitle},
})

/** Settings that are undefined have no default value, but the theme of a newspaper can set them. */
const createComponents = ({fonts, fontSizes, lineHeights, weights}: ThemeValues) => ({
  error: {title: {fontFamily: fonts.headerTitle, textTransform: 'none' as TextTransform}},
  contentPackageList: {title: {fontWeight: weights.bold, lineHeight: lineHeights.s}},
  button: {borderRadius: 8, maxWidth: 480, title: {fontWeight: weights.normal}},
  onboardingPageTitle: {
    stepsAlignment: 'center' as 'center' | 'flex-start' | 'flex-end',
    titleFontSize: fontSizes.xxl + 10,
    titleLineHeight: lineHeights.xxl + 13,
    titleFontWeight: undefined as FontWeight,
    descriptionFontWeight: undefined as FontWeight,
    tabletSidePadding: false,
    descriptionWidth: {autoWidth: true},
    imageWidth: {largeScreen: 450, smallScreen: 300},
    imageHeight: {largeScreen: 450, smallScreen: 300},
    maxWidth: 480,
  },
  savedArticleCard: {
    superTitle: {fontFamily: fonts.main, textTransform: undefined as TextTransform},
    tags: {fontFamily: fonts.main, textTransform: 'uppercase' as TextTransform, enabled: false},
    deleteIcon: {alignSelf: 'center' as 'center' | 'flex-start' | 'flex-end'},
  },
})

/** Default settings by screen and component. The theme of a newspaper can override them. */
export const createComponentSettings = (values: ThemeValues, {isTablet, isAndroid}: DeviceKind) => {
  const {fonts, fontSizes, lineHeights, weights, styles, borders} = values
  return {
    margins: {
      compensateNavigationFont: 0,
      compensateNavigationFontReader: !isAndroid && isTablet ? 2 : 0,
      compensateSeeAllIcon: 0,
      tabletModalWidth: '55%' as const,
    },
    shadows: {
      small: createShadow('0px 1px 2px rgba(0, 0, 0, 0.15)', 1),
      large: createShadow('0px 5px 10px rgba(0, 0, 0, 0.15)', 6),
      previewCard: createShadow('0px 1px 1px rgba(0, 0, 0, 0.25)', 2),
      publicationCard: createShadow('0px 1px 2px rgba(0, 0, 0, 0.15)', 1),
    },
    components: createComponents(values),
    fonts: createFonts(fonts),
    loginScreen: {showClientLogoOnTablet: false},
    cardlistsScreen: {
      headerHorizontalMargin: 16,
      headerMaxWidth: undefined as number | undefined,
      cardHorizontalPadding: 8,
      headerImage: {borderRadius: 8, aspectRatio: 1.5},
      titleMargins: 12,
      /** The bordered style: each list begins with a line, and lists without texts have no heading. */
      showTitleBorder: false,
      superTitle: createCardListText(values, 'xl', 'xl'),
      title: createCardListText(values, 'xxl', 'xxl'),
      subTitle: createCardListText(values, 'l', 'm'),
      description: createCardListText(values, 'l', 'm'),
    },
    header: {date: {fontWeight: weights.normal}},
    articleCard: {title: {font: fonts.headerTitle}, superTitle: {font: fonts.headerTitle}},
    contentPackage: {actionIconSize: 24, downloadIconSize: 16, downloadIconThickness: 1.5},
    bottomMenuBar: {height: 49, iconListMaxWidth: isTablet ? 600 : 480},
    onboardingScreen: {
      title: {fontFamily: fonts.headerTitle, fontStyle: styles.normal},
      description: {fontFamily: fonts.headerTitle},
    },
    splashScreen: {title: {fontFamily: fonts.headerTitle}, description: {fontFamily: fonts.headerTitle}},
    listItemList: {
      borderRadius: borders.radius,
      sectionTitle: {
        fontFamily: fonts.headerTitle,
        fontWeight: weights.normal,
        fontSize: fontSizes.s,
        textTransform: 'uppercase' as TextTransform,
        lineHeight: lineHeights.s,
      },
      sectionDescription: {
        fontFamily: fonts.main,
        fontSize: fontSizes.xs,
        fontWeight: weights.normal,
        lineHeight: fontSizes.xs,
      },
    },
    automaticDownloadSettings: {
      title: {fontWeight: weights.normal, fontSize: fontSizes.s},
      body: {fontSize: fontSizes.xs, lineHeight: lineHeights.xs},
      footer: {fontSize: fontSizes.s},
      clickableTextStyled: {fontSize: fontSizes.s},
    },
    toggleItemSettings: {
      title: {fontFamily: fonts.main, fontWeight: weights.normal, fontSize: fontSizes.s},
      body: {fontFamily: fonts.main, fontSize: fontSizes.xs, lineHeight: lineHeights.xs},
    },
    publicationCard: {mainPubTitle: {fontSize: fontSizes.l}, title: {fontWeight: 'bold' as FontWeight}},
    banner: {
      title: {font: fonts.main, fontStyle: styles.normal, fontWeight: weights.bold},
      callToAction: {borderRadius: borders.radius, borderWidth: 1, width: 200},
    },
    seeAllCard: {
      title: {font: fonts.sliderTitle, textTransform: 'uppercase' as TextTransform, fontWeight: 'normal' as FontWeight},
    },
    linkCard: {largeText: {fontFamily: fonts.headerTitle}},
  }
}
