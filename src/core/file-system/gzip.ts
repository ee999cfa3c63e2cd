import {files} from '#/platform/files'

import {toFileUri} from './paths'

/** The two magic bytes of gzip, and its only compression method. */
const SIGNATURE = [31, 139, 8]

export const startsLikeGzip = (bytes: Uint8Array) => SIGNATURE.every((byte, index) => bytes[index] === byte)

export const isFileGzipped = async (path: string) =>
  startsLikeGzip(await files.readBytes(toFileUri(path), {position: 0, length: 10}))

export const readGzippedFile = async (path: string) => {
  const {gunzipSync} = await import('fflate')
  return gunzipSync(await files.readBytes(toFileUri(path)))
}

export const getGzippedFileStringData = async (path: string) => new TextDecoder().decode(await readGzippedFile(path))
