import {files} from '#/platform/files'

import {toFileUri} from './paths'

/** Identification bytes and the only compression method there is. */
const SIGNATURE = [31, 139, 8]

export const isFileGzipped = async (path: string) => {
  const start = await files.readBytes(toFileUri(path), {position: 0, length: 10})
  return SIGNATURE.every((byte, index) => start[index] === byte)
}

export const getGzippedFileStringData = async (path: string) => {
  const {gunzipSync, strFromU8} = await import('fflate')
  return strFromU8(gunzipSync(await files.readBytes(toFileUri(path))))
}
