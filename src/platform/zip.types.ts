/** Unpacks all entries into the folder, which is created if missing. Existing files are replaced. */
export type ExtractArchive = (archiveUri: string, folderUri: string) => Promise<void>

/** Loads the code for unpacking. Call this before a download, because the code would otherwise wait behind its files. */
export type LoadUnpacker = () => Promise<unknown>
