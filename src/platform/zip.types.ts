/** Unpacks all entries into the folder, which is created if missing. Existing files are replaced. */
export type ExtractArchive = (archiveUri: string, folderUri: string) => Promise<void>

/**
 * Loads the code that unpacks archives. Call this before a download starts, because the request for the code would otherwise wait
 * behind the downloaded files.
 */
export type LoadUnpacker = () => Promise<unknown>
