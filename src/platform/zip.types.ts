/** Writes every entry below the folder, which is created when missing; files of the same name are replaced. */
export type ExtractArchive = (archiveUri: string, folderUri: string) => Promise<void>

/** Its code comes with the first archive, or before: it would have to wait behind the files that follow the archive. */
export type LoadUnpacker = () => Promise<unknown>
