import {bytesToHex} from '@noble/hashes/utils.js'

import {files} from '#/platform/files'

import {toFileUri} from './paths'

const CHUNK_BYTES = 65536

const createHashError = (path: string) => new Error(`Cannot hash file: ${path}`)

/** Returns the MD5 hash of a file. */
export const hashFile = async (path: string) => {
  const {md5} = await files.getInfo(toFileUri(path), {md5: true})
  if (!md5) throw createHashError(path)
  return md5
}

const yieldToEventLoop = () => new Promise(resolve => setTimeout(resolve, 0))

export const sha256File = async (path: string) => {
  const {exists, size} = await files.getInfo(toFileUri(path))
  if (!exists) throw createHashError(path)
  const {sha256} = await import('@noble/hashes/sha2.js')
  const hash = sha256.create()
  for (let position = 0; position < size; position += CHUNK_BYTES) {
    hash.update(await files.readBytes(toFileUri(path), {position, length: CHUNK_BYTES}))
    await yieldToEventLoop()
  }
  return bytesToHex(hash.digest())
}
