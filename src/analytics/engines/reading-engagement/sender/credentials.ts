import {potentialImplicitTimeZoneDateStringToDate} from '#/i18n/dates'

/** Credentials are renewed if they expire within this time (ms). */
const RENEWAL_MARGIN_MILLIS = 5 * 60_000

export interface Credentials {
  accessKeyId: string
  secretAccessKey: string
  sessionToken: string | null
  expireTime: Date
}

/** Credentials in the format of the login response. */
export interface IssuedCredentials {
  AccessKey?: string
  SecretKey?: string
  SessionToken?: string
  ExpirationTimeUtc?: string
}

export const parseCredentials = ({AccessKey, SecretKey, SessionToken, ExpirationTimeUtc}: IssuedCredentials): Credentials => ({
  accessKeyId: AccessKey ?? '',
  secretAccessKey: SecretKey ?? '',
  sessionToken: SessionToken || null,
  expireTime: ExpirationTimeUtc ? potentialImplicitTimeZoneDateStringToDate(ExpirationTimeUtc) : new Date(),
})

export const needsRefresh = ({expireTime}: Credentials) => !(expireTime.getTime() - Date.now() >= RENEWAL_MARGIN_MILLIS)
