import type {InternalToken} from '#/backend/user/user-info-state'

/** A page may keep a token for a while before it uses it. */
const MARGIN_SECONDS = 1800

const isTimely = ({expiresInSeconds}: InternalToken) =>
  expiresInSeconds === null || Date.now() / 1000 < expiresInSeconds - MARGIN_SECONDS

/** A token that came without its name or text is asked for again. */
const isValid = (one: InternalToken) => isTimely(one) && [one.tokenName, one.token].every(value => typeof value === 'string')

export const areTokensValid = (tokens: InternalToken[]) => tokens.length > 0 && tokens.every(isValid)
