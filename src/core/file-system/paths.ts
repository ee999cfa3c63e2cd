import {files} from '#/platform/files'

import {dirname, join, normalise} from './posix-path'

export const toFileUri = (path: string) => (path.startsWith('file://') ? path : `file://${path}`)

export const stripFileUri = (uri: string) => uri.replace(/^file:\/\//, '').replace(/\/$/, '')

export const DOCUMENTS_DIR = stripFileUri(files.documentsFolder)
export const TEMP_DIR = stripFileUri(files.cacheFolder)

export const getDir = dirname

export const resolveDocumentsPath = (relative: string) => join(DOCUMENTS_DIR, relative)

const withoutTrailingSlash = (path: string) => normalise(path).replace(/\/+$/, '')

export const isPathWithin = (folder: string, path: string) =>
  withoutTrailingSlash(path).startsWith(`${withoutTrailingSlash(folder)}/`)

/** Path of a file that is bundled with the app. */
export const getShippedAssetPath = (name: string) => `asset:/${name}`
