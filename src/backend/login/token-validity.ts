import type {InternalToken} from '#/backend/user/user-info-state'

/** A page may keep a token for a while before it uses it. */
const MARGIN_SECONDS = 1800

const isTimely = ({expiresInSeconds}: InternalToken) =>
  expiresInSeconds === null || Date.now() / 1000 < expiresInSeconds - MARGIN_SECONDS

/** One of several can be refused, or come damaged. */
export const isIssued = ({status, token}: InternalToken) => status === 'SUCCESS' && Boolean(token)

/** A list ages as a whole. What wasn't issued can't expire, whatever it says. */
export const areTokensTimely = (tokens: InternalToken[]) =>
  tokens.length > 0 && tokens.every(one => !isIssued(one) || isTimely(one))

/** A token that wasn't issued is asked for again, but not by somebody who wants another one. */
export const areTokensValid = (tokens: InternalToken[], wanted?: string) =>
  areTokensTimely(tokens) &&
  (tokens.every(one => one.tokenName && isIssued(one)) || tokens.some(one => one.tokenName === wanted && isIssued(one)))
