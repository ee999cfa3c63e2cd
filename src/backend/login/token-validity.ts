import type {InternalToken} from '#/backend/user/user-info-state'

/** A page may keep a token for a while before it uses it. */
const MARGIN_SECONDS = 1800

const isValid = ({expiresInSeconds}: InternalToken) =>
  expiresInSeconds === null || Date.now() / 1000 < expiresInSeconds - MARGIN_SECONDS

export const areTokensValid = (tokens: InternalToken[]) => tokens.length > 0 && tokens.every(isValid)
