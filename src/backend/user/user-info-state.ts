import {EProfileValues} from '#/backend/user/user-enums'
import type {EAuthenticationProvider, EPaymentMethod} from '#/backend/user/user-enums'

export interface SessionState {
  isLoading: boolean
  error?: unknown
  baseApiUrl?: string
  baseContentUrl?: string
  userId?: number
  developer?: boolean
  preview?: boolean
  technical?: boolean
  surveyDisplayProbability?: number
}

/** An access token for the publisher's web pages or other services. */
export interface InternalToken {
  tokenName: string
  token: string
  /** Expiry as a Unix timestamp in seconds. Null if the token doesn't expire. */
  expiresInSeconds: number | null
  status: string
  statusMessage: string
}

export type TokenCache = Record<string, InternalToken[]>

export interface SubscriptionState {
  subscriptionID?: number
  subscriptionReference?: string
  subscriptionUserReference?: string
  paymentMethod?: EPaymentMethod
  subscriptionType?: string
  authenticationProvider?: EAuthenticationProvider
  error?: unknown
  tokens?: TokenCache
}

interface UserState {
  loggedIn: boolean
  email?: string
  name?: string
  accountInfo?: {profileValues: Record<string, string>}
}

/** An entry in the backend's response for a profile value. */
export interface ProfileValueEntry {
  value: string
  description: string
}

/** A newspaper that the user can choose, if the app contains several. */
export interface Brandproduct extends ProfileValueEntry {
  category: string
}

export interface ProfileValueState<Value = ProfileValueEntry> {
  isLoading: boolean
  error?: unknown
  value?: Value
}

export interface UserInfoState {
  session: SessionState
  subscription: SubscriptionState
  user: UserState
  [EProfileValues.BRANDPRODUCT]: ProfileValueState<Brandproduct>
  [EProfileValues.REGION]: ProfileValueState
  [EProfileValues.EMAIL_SUPPORT]: ProfileValueState
  [EProfileValues.SUPPORT_PHONE1]: ProfileValueState
  [EProfileValues.SUPPORT_PHONE2]: ProfileValueState
  /** The following values are undefined until they have been fetched. */
  [EProfileValues.HORS_SERIES]?: ProfileValueState
  [EProfileValues.SHARE_URL]?: ProfileValueState
  [EProfileValues.CONTACT_FORM_URL]?: ProfileValueState
}

/** A Redux state that contains the `userInfo` slice. */
export interface WithUserInfo {
  userInfo: UserInfoState
}

export const defaultUserInfoState: UserInfoState = {
  session: {isLoading: false},
  subscription: {},
  user: {loggedIn: false},
  [EProfileValues.BRANDPRODUCT]: {isLoading: false},
  [EProfileValues.REGION]: {isLoading: false},
  [EProfileValues.EMAIL_SUPPORT]: {isLoading: false},
  [EProfileValues.SUPPORT_PHONE1]: {isLoading: false},
  [EProfileValues.SUPPORT_PHONE2]: {isLoading: false},
}
