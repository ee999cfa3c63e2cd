type Details = {message: string; statusCode?: number; originalError?: unknown}

export class OrbelFSError extends Error {
  override readonly name = 'OrbelFSError'
  readonly statusCode?: number
  readonly originalError?: unknown

  constructor({message, statusCode, originalError}: Details) {
    super(message)
    this.statusCode = statusCode
    this.originalError = originalError
  }
}
