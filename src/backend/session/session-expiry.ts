import type {SessionData} from '#/backend/session/session-data'
import {config} from '#/core/config/config'
import {getTimeFromNowDateObject, isValidDateString} from '#/i18n/dates'

/** Missing and invalid dates never expire. */
export const isDateExpired = (date?: Date | string) => Boolean(date && Date.now() > new Date(date).getTime())

/** Adds a default expiry date if the session has no valid one. */
export function withExpiry(session: SessionData): SessionData {
  if (isValidDateString(session.sessionInfo?.expiresIn)) return session
  const expiresIn = getTimeFromNowDateObject(config.defaultSessionExpiresInMillis).toISOString()
  return {...session, sessionInfo: {...session.sessionInfo, expiresIn}}
}
