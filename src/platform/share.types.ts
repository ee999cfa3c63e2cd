export type ShareOptions = {
  title?: string
  subject?: string
  message?: string
  /** Web URLs, URIs of stored files, or data URLs. */
  urls?: string[]
  /** File names for data URLs, in the same order. */
  fileNames?: string[]
  /** MIME type of the files. */
  type?: string
}

/** `message` is the name of the selected app, or "COPIED" if the text was copied to the clipboard instead. */
export type ShareResult = {success: boolean; dismissed: boolean; message: string}

export type OpenShareSheet = (options: ShareOptions) => Promise<ShareResult>
