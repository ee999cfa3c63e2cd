import {createExtensionPoint} from '#/core/extension-points'

/** Which downloaded files are validated with their checksum. */
export interface ChecksumSettings {
  isChecksumValidationEnabled: boolean
  disabledChecksumValidationFileTypes?: string[]
}

/** Passes the settings to the download manager. */
export const setChecksumSettings = createExtensionPoint(
  'setChecksumSettings',
  async (_settings: ChecksumSettings): Promise<unknown> => undefined,
)

/** Fetches the manifests of the on-device web apps listed in the remote configuration. */
export const updateWebAppManifests = createExtensionPoint('updateWebAppManifests', async (): Promise<unknown> => undefined)
