import {listOf, numericId, plain, record, text, webAddress} from '#/core/lenient-schema'

/** The backend's answer to opening a session, kept whole; only what the application reads is named here. */
export interface SessionData {
  sessionInfo?: SessionInfo
  userData?: SessionUserData
  appConfigData?: SessionConfigData
  appData?: SessionAppData | null
}

interface SessionInfo {
  sessionId?: string | number
  userId?: number
  /** End of validity, ISO 8601. */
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

export const readSession = record<SessionData>({
  sessionInfo: record<SessionInfo>({sessionId: plain, userId: numericId, expiresIn: text}),
  userData: record<SessionUserData>({userID: numericId, userProfiles: listOf(record())}),
  appConfigData: record<SessionConfigData>({
    defaultUrls: record<SessionAddresses>({apiUrl: webAddress, freeContentBucketUrl: webAddress}),
    rateMyAppDisplayProbability: plain<number>,
    lxTag: text,
  }),
  appData: record<SessionAppData>({linkToAppStore: text}),
})

/** A refusal comes as an ordinary reply. Kept, it would pass for a session until it expired, as would one that names no reader. */
export const isSession = ({sessionInfo, userData}: SessionData) =>
  Boolean(sessionInfo?.sessionId && sessionInfo.userId && userData?.userID)
