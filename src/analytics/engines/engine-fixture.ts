import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import type {PublicationAnalyticsContext, PublicationPageContext} from '#/analytics/publication-context'
import {EAppOpenedBy} from '#/core/navigation/app-opened-by'
import {recordedCalls} from '#/platform/recorded-calls'

/** Returns the analytics data of a visible page. `changes` overrides some of the fields. */
export const page = (changes: Partial<PublicationPageContext> = {}): PublicationPageContext => ({
  pageId: '11',
  pagePosition: 3,
  pageReference: 'page-3',
  percentageInView: 100,
  section: 'Sport',
  articles: [
    {
      articleReference: 'a1',
      author: 'Odile',
      wordCount: 200,
      percentageInView: 100,
      properties: {numberOfVideos: 0, numberOfImages: 1},
    },
    {
      articleReference: 'a2',
      author: 'Bram',
      wordCount: 90,
      percentageInView: 0,
      properties: {numberOfVideos: 0, numberOfImages: 0},
    },
  ],
  ...changes,
})

export const edition = (...pages: PublicationPageContext[]): PublicationAnalyticsContext & AnalyticsData => ({
  publicationIdentifier: {downloadToken: 'T', contentPackageId: '12', publicationId: '34'},
  bundle: {
    bundleReference: '12',
    bundleDateTime: '2026-05-04T03:30:00Z',
    properties: {},
    publication: {
      publicationReference: '34',
      publicationName: 'The Quillet',
      format: 'Replica',
      publicationDateTime: new Date(2026, 4, 4).toISOString(),
      properties: {},
      pages,
      totalNbPages: 24,
    },
  },
})

export const createState = (eventData?: AnalyticsData, changes: Partial<AnalyticsEventState> = {}): AnalyticsEventState => ({
  eventData,
  deviceContext: {
    app: {appName: 'The Quillet', appVersion: '10.1.0'},
    appContext: {
      openedBy: EAppOpenedBy.REGULAR_APP_OPEN,
      openedByDetails: 'fresh open',
      failoverModeEnabled: false,
      orientation: 'PORTRAIT',
      currentRouteName: 'Viewer',
      mediaPlayer: 'inactive',
    },
    device: {
      UDID: 'device-1',
      deviceType: 'phone',
      os: 'android',
      brand: 'Acme',
      model: 'One',
      screenWidth: 390,
      screenHeight: 844,
      networkStatus: 'online',
      networkType: 'wifi',
    },
    preferences: {},
  },
  userData: {
    subscriptionReference: 'Reader-7',
    subscriptionUserReference: '',
    subscriptionType: 'paid',
    authenticationProvider: 'oidc',
    userProfileValues: {},
  },
  customData: {},
  ...changes,
})

export const callsTo = (service: string, operation: string) =>
  recordedCalls
    .of(service)
    .filter(call => call.operation === operation)
    .map(({values}) => values)
