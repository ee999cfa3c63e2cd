import {isAuthorizedWebappSource} from '#/web-content/bridge/allow-list'
import {createSameOriginCheck} from '#/web-content/web-views/same-origin-check'

import type {WebviewContext} from './page-context.types'

/** Removes the tokens from a context, for pages that must not receive them. */
function removeTokens(context: WebviewContext): WebviewContext {
  const {token: _, tokenExpiry: __, ...user} = context.user
  return {...context, user: {...user, tokens: {}}}
}

/**
 * Returns a JavaScript expression that evaluates to the context. The expression checks the URL of the page before it adds tokens,
 * because the web view may have navigated to another site in the meantime.
 */
export function createContextExpression(context: WebviewContext, url: string) {
  const publicContext = JSON.stringify(removeTokens(context))
  if (!isAuthorizedWebappSource(url)) return publicContext
  return `(${createSameOriginCheck(url)} ? ${JSON.stringify(context)} : ${publicContext})`
}
