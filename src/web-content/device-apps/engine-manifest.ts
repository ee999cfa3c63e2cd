/** The signed content of the manifest that describes a version of the on-device web app. */
export interface EngineManifest {
  /** URL of the ZIP archive. */
  downloadUrl: string
  /** SHA-256 checksum of the ZIP archive: 64 hexadecimal digits in lower case. */
  sha256: string
  /** Paths that must exist in the version's folder after extraction. */
  files?: string[]
  /** Whether the app asks the user to switch to this version immediately. */
  forceUpdate?: boolean
}

const isString = (value: unknown): value is string => typeof value === 'string'

export function isEngineManifest(value: unknown): value is EngineManifest {
  const {downloadUrl, sha256, files = []} = (value ?? {}) as Record<string, unknown>
  return isString(downloadUrl) && isString(sha256) && Array.isArray(files) && files.every(isString)
}
