import {getTypedLogger} from '#/core/logging/typed-loggers'
import {createLogFields} from '#/core/logging/log-fields'

export const ScoreMediaLogger = getTypedLogger('SCORE_MEDIA')

export const LOGGER_ACTIONS = {
  AD_VIEW_RENDER: 'SCORE_MEDIA_AD_VIEW_RENDER',
  AD_VIEW_OPEN_URL: 'SCORE_MEDIA_AD_VIEW_OPEN_URL',
  LOAD_AD_FAILED: 'SCORE_MEDIA_LOAD_AD_FAILED',
  RECORD_IMPRESSION_SUCCESS: 'SCORE_MEDIA_RECORD_IMPRESSION_SUCCESS',
  RECORD_IMPRESSION_FAILED: 'SCORE_MEDIA_RECORD_IMPRESSION_FAILED',
} as const

/** Returns a log field with the name of the function that writes the log entry. */
export const createSourceField = (functionName: string) => createLogFields('score_media', {source: functionName})
