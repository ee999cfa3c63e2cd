import {useSelector} from 'react-redux'

import type {InternalToken} from '#/backend/user/user-info-state'
import {selectTokensForResource} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {isEWCModule, isOndeviceWebappModule} from '#/core/navigation/modules'

import type {WebviewContext} from './page-context.types'

export const findModule = (moduleKey?: string) =>
  config.modules.find(
    module => (isEWCModule(module) || isOndeviceWebappModule(module)) && module.externalWebContentKey === moduleKey,
  )

/**
 * Returns the name under which the backend provides access tokens for a module (a tab with a website). Undefined if its pages get
 * no tokens.
 */
export const getTokenForResource = (moduleKey?: string) => findModule(moduleKey)?.authTokenResource

/** Older pages read only `token`, which is the first token. */
export function createTokenFields(
  internalTokens: InternalToken[],
): Pick<WebviewContext['user'], 'token' | 'tokenExpiry' | 'tokens'> {
  const [firstToken] = internalTokens
  const namedTokens = internalTokens.filter(({tokenName, token}) => tokenName && token)
  return {
    token: firstToken?.token,
    tokenExpiry: firstToken?.expiresInSeconds,
    tokens: Object.fromEntries(
      namedTokens.map(({tokenName, token, expiresInSeconds}) => [tokenName, {token, expiry: expiresInSeconds}]),
    ),
  }
}

export function useAccessTokens(moduleKey?: string) {
  const tokenResource = moduleKey ? getTokenForResource(moduleKey) : undefined
  return createTokenFields(useSelector(selectTokensForResource(tokenResource || '')))
}
