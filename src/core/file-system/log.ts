import {sanitizeObject} from '#/core/logging/error-entry'
import {getLogger} from '#/core/logging/logger'

export const logger = getLogger('FILE_SYSTEM')

export const LOGGER_ACTIONS = {
  APPEND_FILE_FAILED: 'APPEND_FILE_FAILED',
} as const

export const createFileSystemContext = (source: string, more: Record<string, unknown> = {}) =>
  sanitizeObject({file_system: {source, ...more}}) as Record<string, Record<string, unknown>>

export const messageOf = (error: unknown) => (error instanceof Error && error.message) || String(error)
