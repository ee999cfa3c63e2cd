import type {appEvents} from '#/core/feature'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

type Moment = (typeof appEvents)[keyof typeof appEvents]

/** Every part does what it has to do now; one that fails is logged and holds up nobody. */
export async function runTasks(moment: Moment) {
  await Promise.all(
    moment().map(async duty => {
      try {
        await duty()
      } catch (error) {
        const message = `Failed when ${moment.seam.name}`
        AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message})})
      }
    }),
  )
}
