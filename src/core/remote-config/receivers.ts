/** Which downloaded files are checked against their digest. */
export interface ChecksumSettings {
  isChecksumValidationEnabled: boolean
  disabledChecksumValidationFileTypes?: string[]
}

/** What lies above and follows the remote configuration; each registers itself while the application loads. */
const receivers = {
  /** The download manager. */
  setChecksumSettings: async (_settings: ChecksumSettings): Promise<unknown> => undefined,
  /** The on-device web apps fetch the manifests that the configuration names. */
  updateManifests: async (): Promise<unknown> => undefined,
}

export const receiveRemoteConfig = (receiver: Partial<typeof receivers>) => void Object.assign(receivers, receiver)

export const setChecksumSettings = (settings: ChecksumSettings) => receivers.setChecksumSettings(settings)
export const updateManifests = () => receivers.updateManifests()
