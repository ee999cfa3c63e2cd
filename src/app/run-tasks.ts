import type {appEvents} from '#/core/feature'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

type Moment = (typeof appEvents)[keyof typeof appEvents]

/** Runs all tasks registered for an event. A task that fails is logged and doesn't affect the others. */
export async function runTasks(moment: Moment) {
  await Promise.all(
    moment().map(async duty => {
      try {
        await duty()
      } catch (error) {
        const message = `Failed when ${moment.source.name}`
        AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
      }
    }),
  )
}
