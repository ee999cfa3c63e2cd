import type {ExtractArchive} from './zip.types'

const toPath = (uri: string) => uri.replace(/^file:\/\//, '')

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  const {unzip} = await import('react-native-zip-archive')
  await unzip(toPath(archiveUri), toPath(folderUri))
}
