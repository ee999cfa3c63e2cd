import {isAuthorizedWebappSource} from '#/web-content/bridge/allow-list'
import {isOnSiteOf} from '#/web-content/page-view/site-test'

import type {WebviewContext} from './page-context.types'

/** Removes the tokens from a context, for pages that must not receive them. */
function withoutTokens(context: WebviewContext): WebviewContext {
  const {token: _, tokenExpiry: __, ...user} = context.user
  return {...context, user: {...user, tokens: {}}}
}

/**
 * Returns the context as a JavaScript expression. The web view may have navigated to another site in the meantime, so the script
 * checks the URL of its page before it adds tokens.
 */
export function contextExpression(context: WebviewContext, address: string) {
  const open = JSON.stringify(withoutTokens(context))
  if (!isAuthorizedWebappSource(address)) return open
  return `(${isOnSiteOf(address)} ? ${JSON.stringify(context)} : ${open})`
}
