import {call, type Effect, select} from 'redux-saga/effects'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- a flow receives results of all types
type EffectWithResult<Result> = Generator<Effect, Result, any>

/** What a function returns: the value of its promise, or the result of its flow. */
type ResultOf<Work extends (...parameters: never[]) => unknown> =
  ReturnType<Work> extends Generator<unknown, infer Result, never> ? Result : Awaited<ReturnType<Work>>

/**
 * `yield* typedSelect(selector)` does the same as `yield select(selector)`, but its result has the type that the selector returns.
 * The compiler doesn't know the type of a result of `yield`.
 */
export function* typedSelect<State, Value>(selector: (state: State) => Value): EffectWithResult<Value> {
  return yield select(selector)
}

/** `yield* typedCall(work, …)` does the same as `yield call(work, …)`, but its result has the type that `work` returns. */
export function* typedCall<Parameters extends unknown[], Work extends (...parameters: Parameters) => unknown>(
  work: Work,
  ...parameters: Parameters
): EffectWithResult<ResultOf<Work>> {
  return yield call(work as (...parameters: Parameters) => unknown, ...parameters)
}
