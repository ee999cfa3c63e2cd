import {unzip, type Unzipped} from 'fflate'

import {checkArchive} from './archive-check'
import {files} from './files'
import type {ExtractArchive} from './zip.types'

const AT_ONCE = 8

const unpack = (archive: Uint8Array) =>
  new Promise<Unzipped>((resolve, reject) => unzip(archive, (error, entries) => (error ? reject(error) : resolve(entries))))

const parentOf = (name: string) => name.slice(0, name.lastIndexOf('/') + 1)

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  await checkArchive(archiveUri)
  const root = folderUri.replace(/\/*$/, '/')
  const entries = Object.entries(await unpack(await files.readBytes(archiveUri)))
  for (const folder of new Set(['', ...entries.map(([name]) => parentOf(name))])) await files.makeFolder(root + folder)
  const waiting = entries.filter(([name]) => !name.endsWith('/'))
  const work = async () => {
    for (let next = waiting.pop(); next; next = waiting.pop())
      await files.writeBytes(root + next[0], next[1] as Uint8Array<ArrayBuffer>)
  }
  await Promise.all(Array.from({length: AT_ONCE}, work))
}
