import type {InternalToken} from '#/backend/user/user-info-state'

/**
 * Tokens are renewed this long before they expire, because the publisher's web pages may still use them some time after they
 * received them.
 */
const MARGIN_SECONDS = 1800

const isUnexpired = ({expiresInSeconds}: InternalToken) =>
  expiresInSeconds === null || Date.now() / 1000 < expiresInSeconds - MARGIN_SECONDS

/** Even in a successful response, individual tokens may be refused or missing. */
export const isIssued = ({status, token}: InternalToken) => status === 'SUCCESS' && Boolean(token)

/** False as soon as one token has expired. Tokens that were never issued are ignored. */
export const areTokensUnexpired = (tokens: InternalToken[]) =>
  tokens.length > 0 && tokens.every(token => !isIssued(token) || isUnexpired(token))

/**
 * Whether the stored tokens can be used without a new request. No token may have expired, and the backend must have issued all of
 * them, or at least `requiredTokenName`.
 */
export function areTokensValid(tokens: InternalToken[], requiredTokenName?: string) {
  const areAllIssued = tokens.every(token => token.tokenName && isIssued(token))
  const isRequiredTokenIssued =
    requiredTokenName !== undefined && tokens.some(token => token.tokenName === requiredTokenName && isIssued(token))
  return areTokensUnexpired(tokens) && (areAllIssued || isRequiredTokenIssued)
}
