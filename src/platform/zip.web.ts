import type {ExtractArchive, LoadUnpacker} from './zip.types'

export const loadUnpacker = (() => import('./unpack')) satisfies LoadUnpacker

export const extractArchive: ExtractArchive = async (archiveUri, folderUri) => {
  const unpacker = await loadUnpacker()
  await unpacker.extractArchive(archiveUri, folderUri)
}
