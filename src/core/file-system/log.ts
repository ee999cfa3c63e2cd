import {sanitizeObject} from '#/core/logging/error-entry'
import {getLogger} from '#/core/logging/logger'

export const logger = getLogger('FILE_SYSTEM')

export const LOGGER_ACTIONS = {
  APPEND_FILE_FAILED: 'APPEND_FILE_FAILED',
} as const

export const createFileSystemContext = (source: string, details: Record<string, unknown> = {}) =>
  sanitizeObject({file_system: {source, ...details}}) as Record<string, Record<string, unknown>>

export const getErrorMessage = (error: unknown) => (error instanceof Error && error.message) || String(error)
