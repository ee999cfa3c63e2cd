import type {SessionData} from '#/backend/session/session-data'
import {config} from '#/core/config/config'
import {getTimeFromNowDateObject, isValidDateString} from '#/i18n/dates'

/** An absent date and a text that is no date never expire. */
export const isDateExpired = (date?: Date | string) => Boolean(date && Date.now() > new Date(date).getTime())

/** Every session ends at some time, also when the backend names none. */
export function withExpiry(session: SessionData): SessionData {
  if (isValidDateString(session.sessionInfo?.expiresIn)) return session
  const expiresIn = getTimeFromNowDateObject(config.defaultSessionExpiresInMillis).toISOString()
  return {...session, sessionInfo: {...session.sessionInfo, expiresIn}}
}
