import {listOf, numericId, stringOrNumber, record, text, webAddress} from '#/core/lenient-schema'

/** The backend's error code for a session that it doesn't know, for example because the session has expired. */
export const UNKNOWN_SESSION = 'E1'

/** The backend's session. It is stored completely, but only the fields that the app reads are declared here. */
export interface SessionData {
  sessionInfo?: SessionInfo
  userData?: SessionUserData
  appConfigData?: SessionConfigData
  appData?: SessionAppData | null
}

interface SessionInfo {
  sessionId?: string | number
  userId?: number
  /** Expiry as an ISO 8601 date. */
  expiresIn?: string
}

interface SessionUserData {
  userID?: number
  developer?: boolean
  preview?: boolean
  technical?: boolean
  userProfiles?: {key: string; value: string}[]
}

interface SessionConfigData {
  defaultUrls?: SessionAddresses
  rateMyAppDisplayProbability?: number
  lxTag?: string
}

export interface SessionAddresses {
  apiUrl?: string
  freeContentBucketUrl?: string
}

export interface SessionAppData {
  linkToAppStore?: string
  askForUpdate?: boolean
  forceUpdate?: boolean
}

export const parseSession = record<SessionData>({
  sessionInfo: record<SessionInfo>({sessionId: stringOrNumber, userId: numericId, expiresIn: text}),
  userData: record<SessionUserData>({userID: numericId, userProfiles: listOf(record())}),
  appConfigData: record<SessionConfigData>({
    defaultUrls: record<SessionAddresses>({apiUrl: webAddress, freeContentBucketUrl: webAddress}),
    rateMyAppDisplayProbability: stringOrNumber,
    lxTag: text,
  }),
  appData: record<SessionAppData>({linkToAppStore: text}),
})

/**
 * The backend also sends errors as successful responses, but without these ids. Without this check, the app would store such an
 * error as a session.
 */
export const isSession = ({sessionInfo, userData}: SessionData) =>
  Boolean(sessionInfo?.sessionId && sessionInfo.userId && userData?.userID)
