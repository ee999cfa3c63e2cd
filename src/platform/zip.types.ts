/** Writes every entry below the folder, which is created when missing; files of the same name are replaced. */
export type ExtractArchive = (archiveUri: string, folderUri: string) => Promise<void>
