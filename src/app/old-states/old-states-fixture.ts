const reader = {loggedIn: true, email: 'ann@example.org', name: 'Ann'}
const subscription = {subscriptionReference: 'S-1', paymentMethod: 'WEB'}

/** The manifest of an edition from the time before manifests had a version. */
const oldManifest = {
  contentPackageId: 900,
  publicationId: 900,
  publicationName: 'The Quillet',
  publicationDate: '2019-06-01T00:00:00',
  nextGenReaderVersion: 9,
  pages: [{publicationPageId: 1, pageNumber: 1, pageCategory: 'News', card: null, content: []}],
}

const issue = {
  publicationDate: '2019-06-01T00:00:00',
  contentPackagePublishTime: '2019-06-01T04:00:00Z',
  contentPackageExpirationDate: '2039-06-01T00:00:00Z',
  status: 'OK',
  version: 3,
  thumbnailId: 77,
}

const issues = {
  contentPackages: {list: {900: issue, 901: {...issue, thumbnailId: 78}}},
  contentPackagePublications: {
    900: {contentPackagePublication: [{publicationID: 900, publicationName: 'The Quillet'}]},
    901: {contentPackagePublication: [{publicationID: 5901, publicationName: 'The Quillet'}]},
  },
  download: {
    contentPackages: {900: {isDownloaded: true, progress: 1}, 901: {isDownloaded: true, progress: 1}},
    contentPackageThumbs: {900: {isDownloaded: true, isDownloading: false}},
    nextGen: {9: {isDownloaded: true, isUnzipped: true}},
  },
}

/** Persisted states by version number, reduced to the fields that later versions migrate. */
export const oldStates: Record<number, Record<string, unknown>> = {
  1: {
    ...issues,
    publications: {900: oldManifest},
    userInfo: {user: reader, subscription, newsflowMessaging: {tokenNamesToRemove: ['a']}},
    settings: {fontScale: 1.3, purging: {isPurgeByDate: true, days: 21, number: 5}},
    devSettings: {numberOfConcurrentTasks: 99},
  },
  12: {
    ...issues,
    userInfo: {user: reader, subscription, NewsFlowEnvironments: ['PROD']},
    settings: {fontScale: 1.125, purging: {isPurgeByDate: true, days: 21, number: 5}},
    devSettings: {liveNewsLastVistedUrlExpire: 45, newsFlowEnvironment: 'UAT', useLiveNewsDevUrl: false},
    liveNews: {shouldRefresh: true},
    activeModule: {lastVisitedModule: 'latest'},
    pushNotification: {subscribedTopics: ['sport'], serverSyncNeeded: false},
  },
  28: {
    userInfo: {user: reader, subscription: {...subscription, authenticationProvider: 'GOOGLE'}},
    settings: {fontScale: 1.25, purging: {isPurgeByDate: true, days: 21, number: 5}, readWhereLeftOff: false},
    devSettings: {enableAdvertisement: false},
    appNavigation: {onboardingFlowFinished: true},
    discovery: {seen: ['replica']},
    pushNotification: {subscribedTopics: ['sport'], serverSyncNeeded: false, hasConfiguredPushTopics: false},
  },
}

/** The persisted format: a JSON object in which each slice is a JSON string. */
export const asStored = (version: number) =>
  JSON.stringify(
    Object.fromEntries(
      Object.entries({...oldStates[version], _persist: {version, rehydrated: true}}).map(([name, slice]) => [
        name,
        JSON.stringify(slice),
      ]),
    ),
  )
