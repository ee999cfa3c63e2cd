import {extractArchive} from '#/platform/zip'

import {toFileUri} from './paths'

/** Overwrites existing files. Doesn't delete the archive. */
export const unzip = (archive: string, folder: string) => extractArchive(toFileUri(archive), toFileUri(folder))
