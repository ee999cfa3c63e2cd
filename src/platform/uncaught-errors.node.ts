import {createEmitter} from './subscription'
import type {OnUncaughtError, RaiseUncaughtError} from './uncaught-errors.types'

const errors = createEmitter<unknown>()

export const raiseUncaughtError: RaiseUncaughtError = errors.emit

export const onUncaughtError: OnUncaughtError = errors.subscribe
