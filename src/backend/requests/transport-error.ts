/**
 * A failed request. Contains the message and the response, but nothing of the request itself, so that no password or header is
 * logged or stored.
 */
export class TransportError extends Error {
  override readonly name = 'TransportError'

  constructor(
    message: string,
    /** Undefined if there was no response. */
    readonly status?: number,
    /** The response body with its original keys. */
    readonly body?: unknown,
  ) {
    super(message)
  }
}

/**
 * Error of a request that is outdated, because the title (newspaper) or the user has changed. It must not be displayed or handled
 * as a failure.
 */
export class StaleResponse extends TransportError {
  constructor() {
    super('The user or the title has changed since the request was sent')
  }
}

/** Finds the `TransportError` inside the errors that wrap it. */
export function getTransportError(error: unknown): TransportError | undefined {
  if (error instanceof TransportError) return error
  const wrapped = (error as {error?: unknown} | undefined)?.error
  return wrapped ? getTransportError(wrapped) : undefined
}

export const isStaleResponse = (error: unknown) => getTransportError(error) instanceof StaleResponse
