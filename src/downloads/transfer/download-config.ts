import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {FileLog} from '#/core/file-log/file-log'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {keyValueStore} from '#/platform/key-value-store'

export interface DownloadConfig {
  /** Whether a file with a wrong checksum is fetched again. */
  isChecksumValidationEnabled?: boolean
  /** Lower-case extensions of the file types that are never validated. */
  disabledChecksumValidationFileTypes?: string[]
}

const KEY = `${ASYNC_STORAGE_PREFIX}_download_manager`
const DEFAULT_CONFIG: DownloadConfig = {isChecksumValidationEnabled: false}

let config: DownloadConfig | undefined

export async function setConfig(newSettings: DownloadConfig) {
  config = {...(config ?? DEFAULT_CONFIG), ...newSettings}
  await keyValueStore.setItem(KEY, JSON.stringify(config))
}

/** Loads the persisted settings for checksums, which apply until new ones are received. */
export async function rehydrateConfigs() {
  const text = await keyValueStore.getItem(KEY)
  if (!text) {
    const message = 'No download config to re-hydrate.'
    FileLog.warning(message)
    DownloadLogger.warn({action: 'DOWNLOAD_CONFIG_NOT_PRESENT', error: {message}})
    return
  }
  config = JSON.parse(text)
  const message = 'Re-hydrated the download config: '
  FileLog.info(message + text)
  DownloadLogger.debug({action: 'DOWNLOAD_CONFIG_HYDRATED', message, debugInfo: {downloadConfig: text}})
}

export async function deleteConfig() {
  config = undefined
  await keyValueStore.removeItem(KEY)
}

/** Reader engines contain executable code, so their checksum is always validated. */
export const shouldPerformChecksumValidationForFile = (file: ADownloadableFile) =>
  file.isExecutable ||
  Boolean(
    config?.isChecksumValidationEnabled &&
    !config.disabledChecksumValidationFileTypes?.includes(file.getExtension().toLowerCase()),
  )
