import {webappRootPath} from '#/core/file-system/app-paths'

/** Each version of the on-device web app has its own folder. */
export const getVersionDirectory = (versionUUID: string) => `${webappRootPath}${versionUUID}`
/** The signed manifest as downloaded. */
export const getManifestPathForVersion = (versionUUID: string) => `${getVersionDirectory(versionUUID)}/webapp.manifest`
export const getZipPathForVersion = (versionUUID: string) => `${getVersionDirectory(versionUUID)}/engine.zip`
export const getEngineDirectoryForVersion = (versionUUID: string) => `${getVersionDirectory(versionUUID)}/engine`
