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
  defaultUrls?: {apiUrl?: string; freeContentBucketUrl?: string}
  rateMyAppDisplayProbability?: number
  lxTag?: string
}

export interface SessionAppData {
  linkToAppStore?: string
  askForUpdate?: boolean
  forceUpdate?: boolean
}
