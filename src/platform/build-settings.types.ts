/** Fixed, but for `BRAND`, `API_ENDPOINT` and `WEBREADER`, which follow the chosen title in a build that serves several. */
export type BuildSettings = {
  /** Client code and brand code name the tenant together. */
  CLIENT: string
  BRAND: string
  APP_NAME: string
  /** A language's code, or "device"; else the title decides. */
  APP_LANGUAGE: string
  /** Base address of the backend with the tenant, ending in "/". */
  API_ENDPOINT: string
  /** Where covers and other free content lie, ending in "/". */
  WEBREADER: string
  /** Ends the key that the backend asks of every request. */
  API_KEY_SUFFIX: string
  UAT: string
  FORCE_IS_DEVELOPER: string
  BRANCH_NAME: string
  COMMIT_HASH: string
  LOG_STREAM_KEY_ID: string
  LOG_STREAM_SECRET: string
  /** Who receives the debug mail. */
  SUPPORT_EMAIL: string
  /** Where the testing analytics engine mirrors what it is given; ends in "/". */
  TESTING_ANALYTICS_ENDPOINT: string
  /** Where developers follow the steps of sign-ins and automatic downloads; ends in "/". */
  DEVELOPER_LOG_ENDPOINT: string
  /** Keys that page views show to the title's sites. */
  WEB_KEY: string
  WEB_TEST_KEY: string
}

type Values = Partial<Record<string, string>>

export const withDefaults = (values: Values, origin = 'http://127.0.0.1:4010'): BuildSettings => {
  const CLIENT = values.CLIENT || 'ZKM'
  const BRAND = values.BRAND || 'ZKQ'
  /** Without a backend of its own a build has the sandbox's instruments. */
  const instrument = (path: string) => (values.API_ENDPOINT ? '' : `${origin}/sandbox/${path}`)
  return {
    CLIENT,
    BRAND,
    APP_NAME: values.APP_NAME || 'The Quillet',
    APP_LANGUAGE: values.APP_LANGUAGE ?? '',
    API_ENDPOINT: new URL(values.API_ENDPOINT || `/${CLIENT}-${BRAND}/`.toLowerCase(), origin).href,
    WEBREADER: new URL(values.WEBREADER || '/storage/', origin).href,
    API_KEY_SUFFIX: values.API_KEY_SUFFIX || 'sandbox-reader-key',
    UAT: values.UAT ?? '',
    FORCE_IS_DEVELOPER: values.FORCE_IS_DEVELOPER ?? '',
    BRANCH_NAME: values.BRANCH_NAME ?? '',
    COMMIT_HASH: values.COMMIT_HASH ?? '',
    LOG_STREAM_KEY_ID: values.LOG_STREAM_KEY_ID ?? '',
    LOG_STREAM_SECRET: values.LOG_STREAM_SECRET ?? '',
    SUPPORT_EMAIL: values.SUPPORT_EMAIL ?? '',
    TESTING_ANALYTICS_ENDPOINT: values.TESTING_ANALYTICS_ENDPOINT ?? instrument('analytics/'),
    DEVELOPER_LOG_ENDPOINT: values.DEVELOPER_LOG_ENDPOINT ?? instrument('developer-log/'),
    WEB_KEY: values.WEB_KEY || 'sandboxReaderKey',
    WEB_TEST_KEY: values.WEB_TEST_KEY || 'sandboxTesterKey',
  }
}
