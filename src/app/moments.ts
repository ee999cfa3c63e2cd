import type {Feature, Moment} from '#/core/feature'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

let features: Feature[] = []

export const listenAtMoments = (all: Feature[]) => void (features = all)

/** Every part does what it has to do now; one that fails is logged and holds up nobody. */
export async function announce(moment: Moment) {
  await Promise.all(
    features.map(async ({moments}) => {
      try {
        await moments?.[moment]?.()
      } catch (error) {
        AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message: `Failed when ${moment}`})})
      }
    }),
  )
}
