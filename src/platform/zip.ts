import {checkArchive} from './archive-check'
import type {ExtractArchive, LoadUnpacker} from './zip.types'

const toPath = (uri: string) => uri.replace(/^file:\/\//, '')

export const loadUnpacker = (() => import('react-native-zip-archive')) satisfies LoadUnpacker

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  await checkArchive(archiveUri)
  const {unzip} = await loadUnpacker()
  await unzip(toPath(archiveUri), toPath(folderUri))
}
