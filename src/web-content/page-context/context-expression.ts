import {isAuthorizedWebappSource} from '#/web-content/bridge/allow-list'
import {isOnSiteOf} from '#/web-content/page-view/site-test'

import type {WebviewContext} from './page-context.types'

/** As any page may know it. */
function withoutTokens(context: WebviewContext): WebviewContext {
  const {token: _, tokenExpiry: __, ...user} = context.user
  return {...context, user: {...user, tokens: {}}}
}

/**
 * The context as an expression for a script. The script may run in a page that was opened from this one meanwhile, so
 * it looks where it is before it says more than any page may know.
 */
export function contextExpression(context: WebviewContext, address: string) {
  const open = JSON.stringify(withoutTokens(context))
  if (!isAuthorizedWebappSource(address)) return open
  return `(${isOnSiteOf(address)} ? ${JSON.stringify(context)} : ${open})`
}
