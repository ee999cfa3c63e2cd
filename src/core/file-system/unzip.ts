import {extractArchive} from '#/platform/zip'

import {toFileUri} from './paths'

/** Replaces files of the same name; the archive stays. */
export const unzip = (archive: string, folder: string) => extractArchive(toFileUri(archive), toFileUri(folder))
