import type {appEvents} from '#/core/feature'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

type AppEvent = (typeof appEvents)[keyof typeof appEvents]

/** Runs all tasks registered for an event. A task that fails is logged and doesn't affect the others. */
export async function runTasks(event: AppEvent) {
  // An event is a function that returns its registered tasks. The `source` property of this function contains the event's name.
  const tasks = event()
  const eventName = event.source.name
  await Promise.all(
    tasks.map(async task => {
      try {
        await task()
      } catch (error) {
        const message = `Failed when ${eventName}`
        AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
      }
    }),
  )
}
