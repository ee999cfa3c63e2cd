import {isAuthorizedWebappSource} from '#/web-content/bridge/allow-list'

import type {WebviewContext} from './page-context.types'

/** As any page may know it. */
export function withoutTokens(context: WebviewContext): WebviewContext {
  const {token: _, tokenExpiry: __, ...user} = context.user
  return {...context, user: {...user, tokens: {}}}
}

/** What the page at this address is told. */
export const contextFor = (context: WebviewContext, address: string) =>
  isAuthorizedWebappSource(address) ? context : withoutTokens(context)

/**
 * The context as an expression for a script. The script also runs in pages that are opened from this one, so it looks
 * where it is before it says more than any page may know.
 */
export function contextExpression(context: WebviewContext, address: string) {
  const open = JSON.stringify(withoutTokens(context))
  if (!isAuthorizedWebappSource(address)) return open
  const {protocol, host} = new URL(address)
  return `(location.protocol + '//' + location.host === ${JSON.stringify(`${protocol}//${host}`)} ? ${JSON.stringify(context)} : ${open})`
}
