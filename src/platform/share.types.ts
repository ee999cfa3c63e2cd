export type ShareOptions = {
  title?: string
  subject?: string
  message?: string
  /** Web address, address of a stored file, or file content as data address; several open as one. */
  urls?: string[]
  /** Of files given as data addresses, in their order. */
  filenames?: string[]
  /** Content type of the files. */
  type?: string
}

/** `message` names the application that took it, or "COPIED" where the text went to the clipboard instead. */
export type ShareResult = {success: boolean; dismissed: boolean; message: string}

export type OpenShareSheet = (options: ShareOptions) => Promise<ShareResult>
