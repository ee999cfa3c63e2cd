import {createSeam} from '#/core/seam'

/** Which downloaded files are checked against their digest. */
export interface ChecksumSettings {
  isChecksumValidationEnabled: boolean
  disabledChecksumValidationFileTypes?: string[]
}

/** The download manager follows the remote configuration. */
export const setChecksumSettings = createSeam(
  'setChecksumSettings',
  async (_settings: ChecksumSettings): Promise<unknown> => undefined,
)

/** The on-device web apps fetch the manifests that the configuration names. */
export const updateManifests = createSeam('updateManifests', async (): Promise<unknown> => undefined)
