/** Keys of analytics engines, and of vendors in the consent platform. */
export enum EAnalyticsVendorKey {
  ADOBE = 'ADOBE',
  APPS_FLYER = 'APPS_FLYER',
  AT_INTERNET = 'AT_INTERNET',
  COMSCORE = 'COMSCORE',
  CLEVERPUSH = 'CLEVERPUSH',
  LECTORO = 'LECTORO',
  FIREBASE = 'FIREBASE',
  FIREBASE_CRASHLYTICS = 'FIREBASE_CRASHLYTICS',
  GTM = 'GTM',
  JENTIS = 'JENTIS',
  LOCAL_DEBUG = 'LOCAL_DEBUG',
  NIELSEN = 'NIELSEN',
  NUMEO = 'NUMEO',
  PIANO = 'PIANO',
  CXENSE = 'CXENSE',
  TESTING_DUMMY = 'TESTING_DUMMY',
  LOCALYTICS = 'LOCALYTICS',
  SNOWPLOW = 'SNOWPLOW',
  AVO = 'AVO',
}

/** Names of consent platforms, as displayed to users. */
export enum CMPVendor {
  NOOP = 'NoOp (no CMP)',
  SOURCEPOINT = 'SourcePoint',
  DIDOMI = 'Didomi',
  CONSENTMANAGER = 'ConsentManager',
  OPENCMP = 'OpenCMP',
}
