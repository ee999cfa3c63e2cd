import {getConnectionType} from '#/core/connection-facts'
import {maskSecrets} from '#/core/logging/mask-secrets'
import {stringifyError} from '#/core/stringify-error'

type Data = Record<string, unknown>

/** The daily log that support receives. Its writers return at once and never fail their caller. */
export const FileLog = {
  log: (message: string, data?: Data) => write('LOG', message, data),
  info: (message: string) => write('INFO', message),
  warning: (message: string, data?: Data, error?: unknown) => write('WARNING', message, data, stringifyError(error)),
  error: (message: string, data?: Data, error?: unknown) => write('ERROR', message, data, stringifyError(error)),
}

function write(level: string, message: string, data: Data = {}, details = '') {
  const facts = JSON.stringify({...(maskSecrets(data) as Data), connectivityStatus: getConnectionType()})
  pending.push([level, new Date().toISOString(), message, facts, details].join(';'))
}

const pending: string[] = []
