/**
 * The values are fixed when the app is built, except for `BRAND`, `API_ENDPOINT` and `WEBREADER`. These three change when the
 * user selects another newspaper, if the app offers several.
 */
export type BuildSettings = {
  /** The client code and the brand code together identify the newspaper (the tenant) in the backend. */
  CLIENT: string
  BRAND: string
  APP_NAME: string
  /**
   * A language code, or "device" for the language of the device. If empty, the language is set in the newspaper's configuration.
   */
  APP_LANGUAGE: string
  /** Base URL of the backend for the current newspaper. Ends with "/". */
  API_ENDPOINT: string
  /** Base URL of covers and other free content. Ends with "/". */
  WEBREADER: string
  /** Last part of the API key that the backend requires with every request. */
  API_KEY_SUFFIX: string
  UAT: string
  FORCE_IS_DEVELOPER: string
  BRANCH_NAME: string
  COMMIT_HASH: string
  LOG_STREAM_KEY_ID: string
  LOG_STREAM_SECRET: string
  /** Recipient of the mail with which users send their logs. */
  SUPPORT_EMAIL: string
  /** Base URL of a server that receives a copy of all analytics events for testing. Ends with "/". */
  TESTING_ANALYTICS_ENDPOINT: string
  /** Base URL of a server that logs each step of a sign-in or an automatic download for developers. Ends with "/". */
  DEVELOPER_LOG_ENDPOINT: string
  /** Keys and URLs of the analytics services. A service without its key stays disabled. */
  ATTRIBUTION_KEY: string
  EXPERIENCE_APP_ID: string
  TAG_MANAGER_TOKEN: string
  READING_API_ENDPOINT: string
  READING_API_TOKEN: string
  READING_STREAM_ENDPOINT: string
  READING_STREAM_REGION: string
  /** Keys with which web views identify the app to the newspaper's websites. */
  WEB_KEY: string
  WEB_TEST_KEY: string
}

type Values = Partial<Record<string, string>>

export const withDefaults = (values: Values, origin = 'http://127.0.0.1:4010'): BuildSettings => {
  const CLIENT = values.CLIENT || 'ZKM'
  const BRAND = values.BRAND || 'ZKQ'
  /**
   * Whether the build uses a real backend. Otherwise, the sandbox (a demo server) provides all services that have no settings of
   * their own.
   */
  const hasBackend = /^https?:/.test(values.API_ENDPOINT ?? '')
  const getServiceSetting = (name: string, sandboxValue: string) => values[name] ?? (hasBackend ? '' : sandboxValue)
  // Settings with `??` can be empty on purpose, for example to disable a service. With `||`, empty settings get the default value.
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
    TESTING_ANALYTICS_ENDPOINT: getServiceSetting('TESTING_ANALYTICS_ENDPOINT', `${origin}/sandbox/analytics/`),
    DEVELOPER_LOG_ENDPOINT: getServiceSetting('DEVELOPER_LOG_ENDPOINT', `${origin}/sandbox/developer-log/`),
    ATTRIBUTION_KEY: getServiceSetting('ATTRIBUTION_KEY', 'sandbox'),
    // This id is public, so it has a default value even with a real backend.
    EXPERIENCE_APP_ID:
      values.EXPERIENCE_APP_ID ??
      `4c1e8a2f6b9d/7e3a0c5b1f82/launch-${values.UAT === 'true' ? '5a8f3c0e7d24-staging' : '9b2e6d4a0c71'}`,
    TAG_MANAGER_TOKEN: getServiceSetting('TAG_MANAGER_TOKEN', 'sandbox'),
    READING_API_ENDPOINT: getServiceSetting('READING_API_ENDPOINT', `${origin}/reading-times`),
    READING_API_TOKEN: getServiceSetting('READING_API_TOKEN', 'sandbox'),
    READING_STREAM_ENDPOINT: getServiceSetting('READING_STREAM_ENDPOINT', `${origin}/reading-times/stream`),
    READING_STREAM_REGION: values.READING_STREAM_REGION || 'eu-west-1',
    WEB_KEY: values.WEB_KEY || 'sandboxReaderKey',
    WEB_TEST_KEY: values.WEB_TEST_KEY || 'sandboxTesterKey',
  }
}
