import {createHash} from 'node:crypto'
import {createReadStream, mkdirSync, mkdtempSync} from 'node:fs'
import {appendFile, copyFile, cp, mkdir, open, readdir, readFile, rename, rm, stat, statfs, writeFile} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {createFetchTransfer, type TransferTarget} from './fetch-transfer'
import type {ToLoadableUrl, FileInfo, Files} from './files.types'
import {getTemporaryPath} from './temporary-path'

/** Set the environment variable `FILES_ROOT` to keep the files in a specific folder. */
const rootFolder = process.env.FILES_ROOT ?? mkdtempSync(path.join(tmpdir(), 'reader-files-'))

const makeRootFolder = (name: string) => {
  mkdirSync(path.join(rootFolder, name), {recursive: true})
  return `file://${rootFolder}/${name}/`
}

const toPath = (uri: string) => {
  if (!uri.startsWith('file://')) throw new Error(`Not a file URI: ${uri}`)
  // As on phones, "%" starts an encoded character.
  return uri.slice('file://'.length).replace(/(%[\da-f]{2})+/gi, decodeURIComponent)
}

const getMd5 = async (file: string) => {
  const hash = createHash('md5')
  for await (const bytes of createReadStream(file)) hash.update(bytes)
  return hash.digest('hex')
}

const getInfo: Files['getInfo'] = async (uri, {md5} = {}): Promise<FileInfo> => {
  const stats = await stat(toPath(uri)).catch(error => {
    if (error.code === 'ENOENT' || error.code === 'ENOTDIR') return undefined
    throw error
  })
  if (!stats) return {exists: false, isDirectory: false, size: 0}
  const isDirectory = stats.isDirectory()
  return {
    exists: true,
    isDirectory,
    size: isDirectory ? 0 : stats.size,
    modificationTime: stats.mtimeMs / 1000,
    ...(md5 && !isDirectory && {md5: await getMd5(toPath(uri))}),
  }
}

const readBytes: Files['readBytes'] = async (uri, range) => {
  if (!range) return new Uint8Array(await readFile(toPath(uri)))
  const file = await open(toPath(uri))
  try {
    const {buffer, bytesRead} = await file.read(new Uint8Array(range.length), 0, range.length, range.position)
    return buffer.subarray(0, bytesRead)
  } finally {
    await file.close()
  }
}

const copy: Files['copy'] = async (from, to) => {
  const {isDirectory} = await getInfo(from)
  await (isDirectory ? cp(toPath(from), toPath(to), {recursive: true}) : copyFile(toPath(from), toPath(to)))
}

const createMd5 = () => {
  const hash = createHash('md5')
  return {update: (bytes: Uint8Array) => hash.update(bytes), digest: () => hash.digest('hex')}
}

const openTarget = async (target: string): Promise<TransferTarget> => {
  const temporaryPath = getTemporaryPath(target)
  const file = await open(temporaryPath, 'w')
  return {
    write: async bytes => void (await file.write(bytes)),
    commit: async () => {
      await file.close()
      await rename(temporaryPath, target)
    },
    discard: async () => {
      await file.close().catch(() => undefined)
      await rm(temporaryPath, {force: true})
    },
  }
}

export const files: Files = {
  documentsFolder: makeRootFolder('documents'),
  cacheFolder: makeRootFolder('cache'),
  getInfo,
  readText: uri => readFile(toPath(uri), 'utf8'),
  readBytes,
  writeText: (uri, text) => writeFile(toPath(uri), text),
  writeParts: (uri, parts) => writeFile(toPath(uri), parts),
  writeBytes: (uri, bytes) => writeFile(toPath(uri), bytes),
  appendText: (uri, text) => appendFile(toPath(uri), text),
  deletePath: uri => rm(toPath(uri), {recursive: true, force: true}),
  move: (from, to) => rename(toPath(from), toPath(to)),
  copy,
  makeFolder: async uri => void (await mkdir(toPath(uri), {recursive: true})),
  list: uri => readdir(toPath(uri)),
  keepsFiles: async () => true,
  getFreeSpace: async () => {
    const {bavail, bsize} = await statfs(rootFolder)
    return bavail * bsize
  },
  getTotalSpace: async () => {
    const {blocks, bsize} = await statfs(rootFolder)
    return blocks * bsize
  },
  createTransfer: (url, target, options) => createFetchTransfer(url, () => openTarget(toPath(target)), options, createMd5),
}

export const toLoadableUrl: ToLoadableUrl = location => (location.startsWith('/') ? `file://${location}` : location)
