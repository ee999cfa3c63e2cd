import {createLogFields} from '#/core/logging/log-fields'

/** Puts the details of a download into the field of a log entry where the log server expects them. */
export const createDownloadLogFields = (details: Record<string, unknown>) => createLogFields('appDownloader', details)
