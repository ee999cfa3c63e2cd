/** What the publisher signs about an engine. */
export interface EngineManifest {
  /** Of the zip. */
  downloadUrl: string
  /** Of the zip; 64 hexadecimal digits in lower case. */
  sha256: string
  /** Paths within the engine's folder that must be there once it is unpacked. */
  files?: string[]
  /** The reader is asked to change to this version at once. */
  forceUpdate?: boolean
}

const isText = (value: unknown): value is string => typeof value === 'string'

export function isEngineManifest(value: unknown): value is EngineManifest {
  const {downloadUrl, sha256, files = []} = (value ?? {}) as Record<string, unknown>
  return isText(downloadUrl) && isText(sha256) && Array.isArray(files) && files.every(isText)
}
