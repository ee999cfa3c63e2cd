import {checkArchive} from './archive-check'
import type {ExtractArchive} from './zip.types'

const toPath = (uri: string) => uri.replace(/^file:\/\//, '')

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  await checkArchive(archiveUri)
  const {unzip} = await import('react-native-zip-archive')
  await unzip(toPath(archiveUri), toPath(folderUri))
}
