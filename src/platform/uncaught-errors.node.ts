import {createEmitter} from './subscription'
import type {OnUncaughtError} from './uncaught-errors.types'

const errors = createEmitter<unknown>()

export const raiseUncaughtError = errors.emit

export const onUncaughtError: OnUncaughtError = errors.subscribe
