import {createHash} from 'node:crypto'
import {createReadStream, mkdirSync, mkdtempSync} from 'node:fs'
import {appendFile, copyFile, cp, mkdir, open, readdir, readFile, rename, rm, stat, statfs, writeFile} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {createFetchTransfer, type TransferTarget} from './fetch-transfer'
import type {FileAddress, FileInfo, Files} from './files.types'
import {getTemporaryPath} from './temporary-path'

/** Set the environment variable `FILES_ROOT` to keep the files in a specific folder. */
const root = process.env.FILES_ROOT ?? mkdtempSync(path.join(tmpdir(), 'reader-files-'))

const makeRootFolder = (name: string) => {
  mkdirSync(path.join(root, name), {recursive: true})
  return `file://${root}/${name}/`
}

const pathOf = (uri: string) => {
  if (!uri.startsWith('file://')) throw new Error(`Not a file URI: ${uri}`)
  // As on phones, "%" starts an encoded character.
  return uri.slice('file://'.length).replace(/(%[\da-f]{2})+/gi, decodeURIComponent)
}

const md5Of = async (file: string) => {
  const hash = createHash('md5')
  for await (const bytes of createReadStream(file)) hash.update(bytes)
  return hash.digest('hex')
}

const getInfo: Files['getInfo'] = async (uri, {md5} = {}): Promise<FileInfo> => {
  const info = await stat(pathOf(uri)).catch(error => {
    if (error.code === 'ENOENT' || error.code === 'ENOTDIR') return undefined
    throw error
  })
  if (!info) return {exists: false, isDirectory: false, size: 0}
  const isDirectory = info.isDirectory()
  return {
    exists: true,
    isDirectory,
    size: isDirectory ? 0 : info.size,
    modificationTime: info.mtimeMs / 1000,
    ...(md5 && !isDirectory && {md5: await md5Of(pathOf(uri))}),
  }
}

const readBytes: Files['readBytes'] = async (uri, range) => {
  if (!range) return new Uint8Array(await readFile(pathOf(uri)))
  const file = await open(pathOf(uri))
  try {
    const {buffer, bytesRead} = await file.read(new Uint8Array(range.length), 0, range.length, range.position)
    return buffer.subarray(0, bytesRead)
  } finally {
    await file.close()
  }
}

const copy: Files['copy'] = async (from, to) => {
  const {isDirectory} = await getInfo(from)
  await (isDirectory ? cp(pathOf(from), pathOf(to), {recursive: true}) : copyFile(pathOf(from), pathOf(to)))
}

const startMd5 = () => {
  const hash = createHash('md5')
  return {update: (bytes: Uint8Array) => hash.update(bytes), digest: () => hash.digest('hex')}
}

const openTarget = async (target: string): Promise<TransferTarget> => {
  const part = getTemporaryPath(target)
  const file = await open(part, 'w')
  return {
    write: async bytes => void (await file.write(bytes)),
    commit: async () => {
      await file.close()
      await rename(part, target)
    },
    discard: async () => {
      await file.close().catch(() => undefined)
      await rm(part, {force: true})
    },
  }
}

export const files: Files = {
  documentsFolder: makeRootFolder('documents'),
  cacheFolder: makeRootFolder('cache'),
  getInfo,
  readText: uri => readFile(pathOf(uri), 'utf8'),
  readBytes,
  writeText: (uri, text) => writeFile(pathOf(uri), text),
  writeParts: (uri, parts) => writeFile(pathOf(uri), parts),
  writeBytes: (uri, bytes) => writeFile(pathOf(uri), bytes),
  appendText: (uri, text) => appendFile(pathOf(uri), text),
  deletePath: uri => rm(pathOf(uri), {recursive: true, force: true}),
  move: (from, to) => rename(pathOf(from), pathOf(to)),
  copy,
  makeFolder: async uri => void (await mkdir(pathOf(uri), {recursive: true})),
  list: uri => readdir(pathOf(uri)),
  keepsFiles: async () => true,
  getFreeSpace: async () => {
    const {bavail, bsize} = await statfs(root)
    return bavail * bsize
  },
  getTotalSpace: async () => {
    const {blocks, bsize} = await statfs(root)
    return blocks * bsize
  },
  createTransfer: (url, target, options) => createFetchTransfer(url, () => openTarget(pathOf(target)), options, startMd5),
}

export const fileAddress: FileAddress = location => (location.startsWith('/') ? `file://${location}` : location)
