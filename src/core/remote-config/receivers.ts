/** Which downloaded files are checked against their digest. */
export interface ChecksumSettings {
  isChecksumValidationEnabled: boolean
  disabledChecksumValidationFileTypes?: string[]
}

let latest: ChecksumSettings | undefined
let receiveChecksums = (_settings: ChecksumSettings): unknown => undefined

export function handOverChecksumSettings(settings: ChecksumSettings) {
  latest = settings
  return receiveChecksums(settings)
}

/** The download manager takes the settings here, also those that came before it. */
export function onChecksumSettings(receiver: (settings: ChecksumSettings) => unknown) {
  receiveChecksums = receiver
  if (latest) receiver(latest)
}

let refreshManifests = async (): Promise<unknown> => undefined

export const updateOnDeviceWebapps = () => refreshManifests()

/** The on-device web apps register the update of their manifests. */
export const registerManifestUpdate = (update: () => Promise<unknown>) => void (refreshManifests = update)
