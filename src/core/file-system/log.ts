import {getLogger} from '#/core/logging/logger'

export const logger = getLogger('FILE_SYSTEM')

export const LOGGER_ACTIONS = {
  APPEND_FILE_FAILED: 'APPEND_FILE_FAILED',
} as const

export const getErrorMessage = (error: unknown) => (error instanceof Error && error.message) || String(error)
