import type {ExtractArchive} from './zip.types'

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  const unpacker = await import('./unpack')
  await unpacker.extractArchive(archiveUri, folderUri)
}
