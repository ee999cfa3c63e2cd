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
  /** Keys and addresses of the analytics services; an engine without its own stays off. */
  ATTRIBUTION_KEY: string
  EXPERIENCE_APP_ID: string
  TAG_MANAGER_TOKEN: string
  READING_API_ENDPOINT: string
  READING_API_TOKEN: string
  READING_STREAM_ENDPOINT: string
  READING_STREAM_REGION: string
  /** Keys that page views show to the title's sites. */
  WEB_KEY: string
  WEB_TEST_KEY: string
}

type Values = Partial<Record<string, string>>

export const withDefaults = (values: Values, origin = 'http://127.0.0.1:4010'): BuildSettings => {
  const CLIENT = values.CLIENT || 'ZKM'
  const BRAND = values.BRAND || 'ZKQ'
  /** Without a backend of its own, or with one on the origin that serves it, a build has everything in the sandbox. */
  const hasBackend = /^https?:/.test(values.API_ENDPOINT ?? '')
  const inSandbox = (name: string, value: string) => values[name] ?? (hasBackend ? '' : value)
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
    TESTING_ANALYTICS_ENDPOINT: inSandbox('TESTING_ANALYTICS_ENDPOINT', `${origin}/sandbox/analytics/`),
    DEVELOPER_LOG_ENDPOINT: inSandbox('DEVELOPER_LOG_ENDPOINT', `${origin}/sandbox/developer-log/`),
    ATTRIBUTION_KEY: inSandbox('ATTRIBUTION_KEY', 'sandbox'),
    EXPERIENCE_APP_ID:
      values.EXPERIENCE_APP_ID ??
      `4c1e8a2f6b9d/7e3a0c5b1f82/launch-${values.UAT === 'true' ? '5a8f3c0e7d24-staging' : '9b2e6d4a0c71'}`,
    TAG_MANAGER_TOKEN: inSandbox('TAG_MANAGER_TOKEN', 'sandbox'),
    READING_API_ENDPOINT: inSandbox('READING_API_ENDPOINT', `${origin}/reading-times`),
    READING_API_TOKEN: inSandbox('READING_API_TOKEN', 'sandbox'),
    READING_STREAM_ENDPOINT: inSandbox('READING_STREAM_ENDPOINT', `${origin}/reading-times/stream`),
    READING_STREAM_REGION: values.READING_STREAM_REGION || 'eu-west-1',
    WEB_KEY: values.WEB_KEY || 'sandboxReaderKey',
    WEB_TEST_KEY: values.WEB_TEST_KEY || 'sandboxTesterKey',
  }
}
