import type {InternalToken} from '#/backend/user/user-info-state'

/** Tokens are renewed this long before they expire, because a page may not use its token at once. */
const MARGIN_SECONDS = 1800

const isTimely = ({expiresInSeconds}: InternalToken) =>
  expiresInSeconds === null || Date.now() / 1000 < expiresInSeconds - MARGIN_SECONDS

/** Even in a successful response, individual tokens may be refused or missing. */
export const isIssued = ({status, token}: InternalToken) => status === 'SUCCESS' && Boolean(token)

/** False as soon as one token has expired. Tokens that were never issued are ignored. */
export const areTokensUnexpired = (tokens: InternalToken[]) =>
  tokens.length > 0 && tokens.every(one => !isIssued(one) || isTimely(one))

/**
 * Whether the stored tokens can be used. If one of them was refused, all are fetched again, unless the caller only needs a token
 * that was issued.
 */
export const areTokensValid = (tokens: InternalToken[], wanted?: string) =>
  areTokensUnexpired(tokens) &&
  (tokens.every(one => one.tokenName && isIssued(one)) || tokens.some(one => one.tokenName === wanted && isIssued(one)))
