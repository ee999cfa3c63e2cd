import type {AppModuleConfig} from '#/core/config/groups/navigation'
import type {TitleConfig} from '#/core/config/types'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {APP_DEEPLINK_URL_PREFIX} from '#/core/constants'
import {EBrowserType} from '#/core/navigation/browser-types'
import {EAppRouteName} from '#/core/navigation/routes'
import {buildSettings} from '#/platform/build-settings'

/** The title's web site; the sandbox has one beside the backend. */
const site = new URL('/site', buildSettings.API_ENDPOINT).href

const newspaper: AppModuleConfig = {
  type: 'kiosk',
  title: 'Newspaper',
  screenRoute: EAppRouteName.KIOSK,
  header: {left: 'empty', middle: 'logo', right: ['archive']},
}

const news: AppModuleConfig = {
  type: 'ewc',
  title: 'News',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST,
  externalWebContentKey: EExternalWebContentModule.LATEST,
}

const settings: AppModuleConfig = {type: 'other', title: 'Settings', screenRoute: EAppRouteName.SETTINGS}

/**
 * A newspaper with what it can't do without: a new title begins as a copy of this folder. Everything here is the title's
 * own and wants another value; what it leaves out keeps the platform's default (`src/core/config/groups/`), and
 * `titles/showcase/` shows what else there is.
 */
export const config: TitleConfig = {
  // What the publisher's backend knows the title by
  subscriptionType: 'ZKP',
  region: {multiRegionApp: false, downloadToken: 'ORBZKMREP'},
  externalAuth: {signInEnabled: true, signUpEnabled: true},

  // The stores, and where readers write to
  appleAppID: '0000000001',
  contactEmail: 'help@plainpaper.example',
  surveyEmail: 'feedback@plainpaper.example',

  // In whose name the consent platform asks, and under which id for the crash reports
  consent: {
    property: {accountId: 1000, propertyId: 10002, propertyName: 'plainpaper.reader', privacyManagerId: '100002'},
    vendorIds: {FIREBASE_CRASHLYTICS: '000000000000000000000002'},
  },

  modules: [newspaper, news, settings],
  externalWebContent: {
    isAvailable: true,
    defaultEnv: [
      {
        key: EExternalWebContentModule.LATEST,
        environments: [
          {key: 'production', label: 'News', homeUrl: `${site}/latest/`, authKey: `Auth-Key=${buildSettings.WEB_KEY}`},
        ],
      },
    ],
  },

  sharedStorage: {whitelistedDomains: [new URL(site).hostname]},

  // The title's own pages stay inside, and links from outside to them open them there
  linking: {
    webviewUrlConfig: {includeRegex: `^${site}/`, othersShouldOpenIn: EBrowserType.INAPP},
    deeplinkScreenMapping: {newspaper: {screen: EAppRouteName.KIOSK}, news: {screen: EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST}},
    urlScreenMapping: [{regex: /^(?<page>.*)$/, matchingDeeplink: `${APP_DEEPLINK_URL_PREFIX}nav/news?deepLinkPayload=$<page>`}],
  },
}
