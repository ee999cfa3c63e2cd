import {mediumCardWidth, spotlightCardWidth} from '#/core/config/groups/kiosk'
import type {PublicationCardType} from '#/core/config/groups/publication-card'
import {EArchiveType, EKioskPublicationType} from '#/core/config/kiosk-enums'
import {ELanguage} from '#/core/config/languages'
import {appendVisitorInfoForURL} from '#/core/config/title-services'
import type {TitleConfig} from '#/core/config/types'
import {EReadingFormat} from '#/core/config/reading-formats'

import {puzzlesStorage, site, webDomain} from './addresses'
import build from './build.json'
import {consent} from './consent'
import {contactEmail, surveyEmail} from './contact'
import {eventTriggers} from './event-triggers'
import {discovery, onboardingTypes} from './introductions'
import {deeplinkScreenMapping, shortcuts, urlScreenMapping, webviewUrlConfig} from './links'
import {bottomMenuBar, modules} from './modules'
import {puzzlesWebApp} from './puzzles-web-app'
import {topicCategories} from './topics'
import {webModules} from './web-modules'

const card = (primaryLabelContent: PublicationCardType['primaryLabelContent']): PublicationCardType => ({
  type: 'default',
  labelsPosition: 'top',
  labelsAlignment: 'left',
  primaryLabelContent,
  showSecondaryLabel: true,
})

const withCampaign = (url: string) => {
  const [address = '', ...fragment] = url.split('#')
  const joint = address.includes('?') ? '&' : '?'
  return [`${address}${joint}campaign_id=zkmapp_sampling`, ...fragment].join('#')
}

export const config: TitleConfig = {
  defaultLanguage: ELanguage.ENGLISH,
  subscriptionType: 'ZKQ',
  appleAppID: '0000000000',
  contactEmail,
  surveyEmail,
  licenses: [
    {
      key: 'sourceSansPro',
      name: 'SourceSansPro',
      licenseName: 'SIL OPEN FONT LICENSE',
      url: 'https://openfontlicense.org/open-font-license-official-text/',
      type: 'font',
    },
  ],

  persistStatusBarAcrossThemes: true,
  connectivity: {showImageInNoInternetScreen: true},
  dateFormatting: {viewerDateFormatPhone: 'EEE, d MMM'},
  showIosAppTrackingTransparencyPermissions: true,
  optionalSdks: {googleAdManager: true},

  externalAuth: {
    signInEnabled: true,
    signUpEnabled: true,
    urlModifier: url => appendVisitorInfoForURL(withCampaign(url)),
  },
  account: {cancelSubscription: {direct: `${site}/customer/secure/account/manage/?icid=app_settings`}},
  useGeolocation: build.useGeolocation,
  region: {multiRegionApp: false, downloadToken: 'ORBZKMREP'},

  kiosk: {
    showEditionVersionUpdate: true,
    sliders: [
      {type: EKioskPublicationType.SPOTLIGHT, cardWidth: spotlightCardWidth, cardType: card('dayOfTheWeek')},
      {type: EKioskPublicationType.HORS_SERIES, cardWidth: mediumCardWidth, cardType: card('publicationName')},
      {type: EKioskPublicationType.SUPPLEMENTS, cardWidth: mediumCardWidth, cardType: card('dayOfTheWeek')},
      {type: EKioskPublicationType.RECENT, cardWidth: mediumCardWidth, cardType: card('dayOfTheWeek')},
    ],
  },
  publicationCard: {headerHeight: 35},
  archive: {
    tabs: [
      {type: EArchiveType.RECENT, cardType: card('dayOfTheWeek')},
      {type: EArchiveType.DOWNLOADED, cardType: card('dayOfTheWeek')},
      {type: EArchiveType.HORS_SERIES, cardType: card('publicationName')},
    ],
  },

  reader: {
    shareUrlSources: {digital: ['profileShareUrl'], print: ['profileShareUrl']},
    header: {
      truncateBackButtonOnSmallerScreens: false,
      overrides: [
        {
          specifier: {deviceType: 'tablet'},
          headerConfig: {left: ['back', 'dateFirstPage', 'logo'], middle: [], right: ['pageProgress', 'editionNavigation']},
        },
      ],
    },
    categorySections: {pageProgressSeparator: '|', showSlider: true},
  },
  readingPreferences: {allowReadingBehaviourModifications: true},
  readingFormat: {availableFormats: [EReadingFormat.REPLICA], preferredFormat: EReadingFormat.REPLICA},
  articleViewer: {
    header: {print: {left: ['close'], middle: 'pageProgress', right: ['fontSize']}},
    footer: {print: {actions: []}, digital: {actions: []}},
  },

  modules,
  bottomMenuBar,
  linking: {webviewUrlConfig, deeplinkScreenMapping, urlScreenMapping},
  shortcuts,
  onboarding: {types: onboardingTypes},
  discovery,

  notifications: {alwaysOnTopics: ['remoteconfig'], payloadFieldsToTrack: ['rec_id', 'zkm_message_type']},
  topicBasedPushNotification: {isEnabled: true, isPartOfAppOnboarding: true, topicCategories},
  inAppMessages: {isEnabled: true},
  analytics: {engines: ['FIREBASE', 'ADOBE', 'APPS_FLYER']},
  consent,
  appEventTriggerManager: eventTriggers,

  externalWebContent: {
    isAvailable: true,
    allowDeepLinking: true,
    mediaPlaybackRequiresUserAction: false,
    uatEnvironment: 'staging-b',
    webviewHandleNativeMessageFunctionName: 'zkm.app.receiveMessage',
    onOpenFromForeground: {urlExpireTimeSeconds: 3600},
    initialUrlModifier: appendVisitorInfoForURL,
    defaultEnv: webModules,
  },
  webview: {userAgent: 'PLATFORM={PLATFORM} VERSION={VERSION} ENV={ENV} {IS_PHONE}'},
  sharedStorage: {whitelistedDomains: [`*.${webDomain}`, new URL(puzzlesStorage).hostname]},
  onDeviceWebapp: {defaultConfig: [puzzlesWebApp]},

  audioPlayer: {fallback: {artwork: `${site}/audio-artwork.png`}},
}
