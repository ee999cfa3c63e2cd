/** Names of the profile values. These are lists and settings that the app fetches from the backend. */
export enum EProfileValues {
  BRANDPRODUCT = 'Brands',
  REGION = 'Regio',
  EMAIL_SUPPORT = 'EmailSupport',
  SUPPORT_PHONE1 = 'SupportPhone1',
  SUPPORT_PHONE2 = 'SupportPhone2',
  HORS_SERIES = 'AdditionalDownloadTokens',
  SHARE_URL = 'ShareUrl',
  CONTACT_FORM_URL = 'ContactFormUrl',
}

/** How the user logged in. */
export enum EAuthenticationProvider {
  EMAIL = 'EMAIL_PASSWORD',
  OPENID_CONNECT = 'OPENID_CONNECT',
  APPLE = 'APPLE',
}

/** How the user pays. `EMPTY` if no user is logged in. */
export enum EPaymentMethod {
  SUBSCRIPTION = 'subscription',
  UNKNOWN = 'unknown',
  EMPTY = '',
}
