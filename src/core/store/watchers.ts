import type {Action} from '@reduxjs/toolkit'
import {takeEvery, takeLatest, takeLeading} from 'redux-saga/effects'

import {reportFailure} from '#/core/failures/report-failure'

type Handler<A extends Action> = (action: A) => unknown

/** An action creator, an action type, or several of either. */
type Pattern = ActionCreator | string | readonly (ActionCreator | string)[]
type ActionCreator = ((...parameters: never[]) => Action) & {type: string}
/** If the pattern is a string, the type of the action is unknown. The handler has to declare it. */
type ActionOf<P> = P extends readonly (infer Member)[] ? ActionOf<Member> : P extends ActionCreator ? ReturnType<P> : never

/** Handles every matching action, in parallel. */
export const onEvery = <const P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>) =>
  takeEvery(getActionTypes(pattern), catchAndLog(handler, getActionTypes(pattern).join()))

/** Handles the latest matching action and cancels the handler of the one before. */
export const onLatest = <const P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>) =>
  takeLatest(getActionTypes(pattern), catchAndLog(handler, getActionTypes(pattern).join()))

/** Ignores matching actions until the current one has been handled. */
export const onLeading = <const P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>) =>
  takeLeading(getActionTypes(pattern), catchAndLog(handler, getActionTypes(pattern).join()))

/** Catches and logs errors of a saga or function, so that they don't stop its caller. `name` appears in the log. */
export function catchAndLog<Parameters extends unknown[]>(handler: (...parameters: Parameters) => unknown, name = handler.name) {
  return function* (...parameters: Parameters): Generator<unknown, unknown, unknown> {
    try {
      const result = handler(...parameters)
      return isGenerator(result) ? yield* result : yield result
    } catch (error) {
      reportFailure(`A saga failed: ${name || 'unnamed'}`, error)
    }
  }
}

const getActionTypes = (pattern: Pattern): string[] =>
  (Array.isArray(pattern) ? pattern : [pattern]).map((creatorOrType: ActionCreator | string) =>
    typeof creatorOrType === 'string' ? creatorOrType : creatorOrType.type,
  )

const isGenerator = (value: unknown): value is Generator<unknown, unknown, unknown> =>
  typeof value === 'object' && value !== null && 'next' in value && Symbol.iterator in value
