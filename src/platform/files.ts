import {File} from 'expo-file-system'
import * as system from 'expo-file-system/legacy'
import {Platform} from 'react-native'

import {base64ToBytes} from './base64'
import {createFetchTransfer, type TransferTarget} from './fetch-transfer'
import type {FileAddress, FileInfo, Files, Transfer, TransferOptions} from './files.types'
import {normalizeConnectionError} from './lost-connection'
import {getTemporaryPath} from './temporary-path'

const createSystemTransfer = (url: string, target: string, options: TransferOptions = {}): Transfer => {
  const {headers, onProgress, inBackground} = options
  const {BACKGROUND, FOREGROUND} = system.FileSystemSessionType
  const part = getTemporaryPath(target)
  let cancelled = false
  const task = system.createDownloadResumable(
    url,
    part,
    {headers, cache: true, sessionType: inBackground ? BACKGROUND : FOREGROUND},
    onProgress && (({totalBytesWritten, totalBytesExpectedToWrite}) => onProgress(totalBytesWritten, totalBytesExpectedToWrite)),
  )

  const start = async () => {
    try {
      const reply = cancelled ? undefined : await task.downloadAsync()
      if (!reply || cancelled) return undefined
      if (reply.status >= 200 && reply.status < 300) await system.moveAsync({from: part, to: target})
      return {status: reply.status, headers: reply.headers}
    } catch (error) {
      if (cancelled) return undefined
      throw normalizeConnectionError(error)
    } finally {
      // A finished task still receives the progress events of later tasks, unless it is canceled.
      await Promise.all([task.cancelAsync(), system.deleteAsync(part, {idempotent: true})])
    }
  }
  const cancel = async () => {
    cancelled = true
    await task.cancelAsync()
  }
  return {start, cancel}
}

const openTarget = async (target: string): Promise<TransferTarget> => {
  const part = getTemporaryPath(target)
  const file = new File(part)
  file.create()
  const handle = file.open()
  return {
    write: async bytes => handle.writeBytes(bytes),
    commit: async () => {
      handle.close()
      await system.moveAsync({from: part, to: target})
    },
    discard: async () => {
      await system.deleteAsync(part, {idempotent: true})
      handle.close()
    },
  }
}

/**
 * iOS may replace the `Cookie` header with its own cookies. The server then responds with status 403, and the file is downloaded
 * again with `fetch`, which keeps the header. `fetch` isn't used for all downloads, because it passes all bytes through
 * JavaScript.
 */
const createGuardedTransfer: Files['createTransfer'] = (url, target, options) => {
  const usual = createSystemTransfer(url, target, options)
  const withoutCookies = createFetchTransfer(url, () => openTarget(target), options)
  return {
    start: async () => {
      const reply = await usual.start()
      return reply?.status === 403 ? withoutCookies.start() : reply
    },
    cancel: async () => void (await Promise.all([usual.cancel(), withoutCookies.cancel()])),
  }
}

const createTransfer: Files['createTransfer'] = (url, target, options) => {
  const isGuarded = Platform.OS === 'ios' && options?.headers?.Cookie !== undefined
  return (isGuarded ? createGuardedTransfer : createSystemTransfer)(url, target, options)
}

export const files: Files = {
  documentsFolder: system.documentDirectory ?? '',
  cacheFolder: system.cacheDirectory ?? '',
  getInfo: async (uri, options) => {
    const info = await system.getInfoAsync(uri, options)
    return info.exists ? ({...info, size: info.isDirectory ? 0 : info.size} satisfies FileInfo) : {...info, size: 0}
  },
  readText: uri => system.readAsStringAsync(uri),
  readBytes: async (uri, range) =>
    range ? base64ToBytes(await system.readAsStringAsync(uri, {encoding: 'base64', ...range})) : new File(uri).bytes(),
  writeText: (uri, text) => system.writeAsStringAsync(uri, text),
  writeParts: (uri, parts) => system.writeAsStringAsync(uri, parts.join('')),
  writeBytes: async (uri, bytes) => void (await new File(uri).write(bytes)),
  appendText: (uri, text) => system.writeAsStringAsync(uri, text, {append: true}),
  deletePath: uri => system.deleteAsync(uri, {idempotent: true}),
  move: (from, to) => system.moveAsync({from, to}),
  copy: (from, to) => system.copyAsync({from, to}),
  makeFolder: uri => system.makeDirectoryAsync(uri, {intermediates: true}),
  list: uri => system.readDirectoryAsync(uri),
  keepsFiles: async () => true,
  getFreeSpace: () => system.getFreeDiskStorageAsync(),
  getTotalSpace: () => system.getTotalDiskCapacityAsync(),
  createTransfer,
}

export const fileAddress: FileAddress = path => (path.startsWith('/') ? `file://${path}` : path)
