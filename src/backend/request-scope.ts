import {createReducer, isAnyOf} from '@reduxjs/toolkit'

import {StaleResponse} from '#/backend/requests/transport-error'
import {changeBrandproduct} from '#/backend/user/user-info-actions'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectLoggedIn, selectSubscriptionId} from '#/backend/user/user-selectors'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'
import {Store} from '#/core/store/store'

/**
 * Determines when a pending request is rejected. "title": if the user switches to another title (newspaper). "reader": also if
 * they log out.
 */
export type RequestScope = 'title' | 'reader'

interface TitleState {
  /**
   * Number of times that the app has switched to another title (newspaper) or environment, or was reset. It is persisted, so that
   * other browser windows notice the change too.
   */
  timesLeft: number
}

/** Counts how often the app has left a title (newspaper), so that responses for an earlier title can be recognized. */
export const titleSlice = defineSlice({
  name: 'title',
  stored: 'plain',
  reducer: createReducer<TitleState>({timesLeft: 0}, builder => {
    builder.addMatcher(isAnyOf(changeBrandproduct, switchEnvironments, reset), state => {
      state.timesLeft++
    })
  }),
})

function getCurrentScope() {
  const state = Store.getState<Partial<WithUserInfo> & {title?: TitleState}>()
  const isLoggedIn = state !== undefined && selectLoggedIn(state)
  return {title: state?.title?.timesLeft, reader: isLoggedIn ? selectSubscriptionId(state) : undefined}
}

/**
 * Returns a function that tells whether the title (newspaper) is still the same. With the scope "reader", it also returns false
 * if the user has logged out or changed.
 */
export function createScopeCheck(scope: RequestScope) {
  const initialScope = getCurrentScope()
  return () => {
    const currentScope = getCurrentScope()
    // A guest who logs in during the request still receives the response.
    const hasUserChanged = scope === 'reader' && initialScope.reader !== undefined && currentScope.reader !== initialScope.reader
    return currentScope.title === initialScope.title && !hasUserChanged
  }
}

/**
 * Sends a request that depends on the current title (newspaper) or user. If the title changes, the promise rejects immediately
 * with a `StaleResponse`. With the scope "reader", this also happens when the user logs out.
 * Don't use it for reports to the backend, because they must be sent even after such a change.
 */
export function requestFor<Response>(scope: RequestScope, send: () => Promise<Response>): Promise<Response> {
  const isCurrent = createScopeCheck(scope)
  return new Promise((resolve, reject) => {
    const unsubscribe = Store.subscribe(() => {
      if (!isCurrent()) reject(new StaleResponse())
    })
    send()
      .then(resolve, reject)
      .finally(() => unsubscribe?.())
  })
}
