import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {type FolviaConfig, mediumCardWidth} from '#/core/config/groups/kiosk'
import type {AppModuleConfig, ModuleHeader} from '#/core/config/groups/navigation'
import type {PublicationCardType} from '#/core/config/groups/publication-card'
import {EArchiveType, EKioskPublicationType} from '#/core/config/kiosk-enums'
import {mergeLayers} from '#/core/config/merge'
import type {TitleConfig} from '#/core/config/types'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {EReadingFormat} from '#/core/config/reading-formats'

import {site} from '../quillet/addresses'
import {config as quillet} from '../quillet/config'
import {onboardingTypes} from '../quillet/introductions'
import {shortcuts} from '../quillet/links'
import {modules} from '../quillet/modules'
import {analytics, consent} from './analytics'

const onCover: PublicationCardType = {
  type: 'label-overlay-transparent',
  titleConfig: {content: 'publicationName'},
  subtitleConfig: {content: 'date'},
  dateFormat: 'd MMMM',
}
const belowCover: PublicationCardType = {
  ...onCover,
  type: 'label-stack-solid',
  titleConfig: {content: 'publicationName', maxLines: 2},
}
const apart: PublicationCardType = {...onCover, type: 'label-stack-transparent', hasThumbnailBorder: true}
const onPanel: PublicationCardType = {...onCover, type: 'label-overlay-solid'}
const plain: PublicationCardType = {
  type: 'default',
  labelsPosition: 'bottom',
  labelsAlignment: 'left',
  primaryLabelContent: 'dayOfTheWeek',
  showSecondaryLabel: true,
}

const leafletPage = `${site}/leaflets/?region=`
const folviaConfig: FolviaConfig = {
  androidUrl: leafletPage,
  iosUrl: leafletPage,
  defaultRegion: 'national',
  authTokenResource: 'ZKM/newsContent',
}

const leaflets: AppModuleConfig = {
  type: 'folvia',
  title: 'Leaflets',
  screenRoute: EAppRouteName.FOLVIA,
  folviaConfig,
}

/** Tab with a puzzle that is stored on the device. */
const onDevice = {type: 'ondevicewebapp', screenRoute: EAppRouteName.ON_DEVICE_WEBAPP1} as const

const saved: AppModuleConfig = {type: 'bookmarks', title: 'Saved', screenRoute: EAppRouteName.BOOKMARKS}

/** Types of the first tabs, in reverse order. `indexOf` returns -1 for all other types, so `rank` puts these at the end. */
const firstTypes: AppModuleConfig['type'][] = ['ondevicewebapp', 'bookmarks', 'kiosk']
const rank = ({type}: AppModuleConfig) => -firstTypes.indexOf(type)

const kioskHeader: ModuleHeader = {
  left: 'settings',
  middle: 'region',
  right: ['search', 'bookmarks', 'archive'],
  collapseRight: true,
  collapseDirection: 'vertical',
}

/** Pages of the web site that the showcase app replaces with native screens. */
const ownScreens = ['saved-articles', 'search']

/** Adds all features that The Quillet doesn't use to its configuration, for demonstrations and tests. */
const additions: TitleConfig = {
  defaultLanguage: '',
  brandproduct: {multiTitleApp: true},
  region: {multiRegionApp: true},
  persistStatusBarAcrossThemes: false,
  analytics,
  consent,
  articleViewer: {
    doubleTapToClose: true,
    adsInArticleViewer: {enabled: true},
    footer: {
      hasBackButton: true,
      print: {actions: ['tts', 'playNext', 'sharing', 'bookmark']},
      digital: {actions: ['tts', 'playNext', 'fontSize', 'sharing', 'bookmark']},
    },
  },
  textToSpeech: {isEnabled: {ios: true, android: true, kindle: true}, defaultLanguage: 'en-GB'},
  customerFeedbackForm: true,
  settings: {additionalSettings: [{title: 'Reader offers', uri: `${site}/offers/?showcase`}]},
  externalAuth: {signInEnabled: false},
  readingFormat: {
    availableFormats: [EReadingFormat.REPLICA, EReadingFormat.NEXTGEN, EReadingFormat.HTML_BUNDLE],
    allowReaderConfiguration: true,
  },
  onboarding: {
    types: {
      ...onboardingTypes,
      default: {
        items: [
          {name: EPlatformOnboardingItemName.BRANDPRODUCT_SELECTION, skippable: false},
          {name: EPlatformOnboardingItemName.REGION_SELECTION, skippable: false},
          {name: EPlatformOnboardingItemName.NOTIFICATION_SETTINGS},
        ],
        header: {left: 'empty', middle: 'logo'},
      },
      taste: {
        items: [
          {name: EPlatformOnboardingItemName.READING_FORMAT_SETTINGS},
          {name: EPlatformOnboardingItemName.FONT_SIZE_SETTINGS},
          {name: EPlatformOnboardingItemName.PREFERRED_THEME_SETTINGS},
        ],
        header: {left: 'empty', middle: 'logo'},
        destination: 'currentRoute',
        showTitle: true,
      },
    },
    resumeFromSettings: 'taste',
  },

  reader: {
    // The header has no room for the section name beside the newspaper's name. The bar below the header displays it.
    categorySections: {showInPageProgress: false},
    header: {
      truncateBackButtonOnSmallerScreens: true,
      base: {left: ['back'], middle: ['logoWithSubtitle'], right: ['bookmark', 'tableOfContents']},
      overrides: [
        {
          specifier: {deviceType: 'tablet'},
          headerConfig: {
            left: ['back', 'search'],
            right: ['pageProgress', 'sharing', 'bookmark', 'tableOfContents'],
          },
        },
      ],
    },
    progressBar: 'stepper',
    folviaLastPage: {folviaConfig},
    replicaPageFooter: {phone: {actions: ['editionNavigation', 'sharing']}, tablet: {actions: ['editionNavigation', 'sharing']}},
  },

  modules: [...modules, saved]
    .map((module): AppModuleConfig => {
      if (module.type === 'kiosk') return {...module, header: kioskHeader}
      const isPuzzles = module.type === 'ewc' && module.externalWebContentKey === EExternalWebContentModule.PUZZLES
      return isPuzzles ? {...module, ...onDevice} : module
    })
    .concat(leaflets)
    .sort((first, second) => rank(first) - rank(second)),
  linking: {deeplinkScreenMapping: {puzzles: {screen: onDevice.screenRoute}}},
  shortcuts: shortcuts.filter(({key}) => !ownScreens.includes(key)),
  bookmarks: {showLoginLinkWhenLoggedOut: true},
  bottomMenuBar: {defaultNavigationItem: EAppRouteName.KIOSK_STACK_NAVIGATOR},

  kiosk: {
    showLoginBanner: true,
    readingFormatBanner: {isActive: true},
    banner: {isActive: true},
    smartSliders: true,
    magazine: {titles: ['Quillet Weekend', 'Quillet Money', 'Quillet Travel']},
    sliders: [
      {
        type: EKioskPublicationType.FOLVIA,
        cardType: plain,
        folviaConfig,
      },
      {
        type: EKioskPublicationType.RECENT,
        cardType: belowCover,
        cardWidth: mediumCardWidth,
        spotlightFirstCard: {cardWidth: tokens => tokens.SizePublicationCardWidthPrimitivesXxl, label: 'Yesterday'},
        hasBottomSeparator: true,
      },
      {type: EKioskPublicationType.SPOTLIGHT, cardType: onCover, showMoreButton: true, archiveTabIndexToNavigate: 0},
      {type: EKioskPublicationType.MAGAZINES, cardType: apart},
      {type: EKioskPublicationType.HORS_SERIES, cardType: onPanel, infiniteScroll: true},
      {
        type: EKioskPublicationType.SUPPLEMENTS,
        cardType: plain,
        customStyle: {backgroundColor: tokens => tokens.ColorBackgroundLayer1},
      },
    ],
  },
  archive: {
    tabs: [
      {type: EArchiveType.RECENT, cardType: plain, segmentation: {type: 'month', layout: 'grid'}},
      {type: EArchiveType.HORS_SERIES, cardType: onCover, segmentation: {type: 'year', layout: 'lane'}},
      {type: EArchiveType.SUPPLEMENTS, cardType: belowCover, segmentation: {type: 'month', layout: 'lane'}},
      {type: EArchiveType.MAGAZINES, cardType: apart},
    ],
  },
}

export const config: TitleConfig = mergeLayers(quillet, additions)
