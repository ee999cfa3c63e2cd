/**
 * A request that failed: its message and what the server answered, if anything. It knows nothing of the request, so
 * that no password or header travels into logs and stored state.
 */
export class TransportError extends Error {
  override readonly name = 'TransportError'

  constructor(
    message: string,
    /** Absent when no reply came. */
    readonly status?: number,
    /** The reply's body as the server sent it, its keys unchanged. */
    readonly body?: unknown,
  ) {
    super(message)
  }
}

/** Whoever asked has left. Nobody is to hear of it, and nothing follows from it. */
export class StaleResponse extends TransportError {
  constructor() {
    super('Whoever asked has left')
  }
}

/** The failed transport below the coded errors around it. */
export function getTransportError(error: unknown): TransportError | undefined {
  if (error instanceof TransportError) return error
  const wrapped = (error as {error?: unknown} | undefined)?.error
  return wrapped ? getTransportError(wrapped) : undefined
}

export const isLateAnswer = (error: unknown) => getTransportError(error) instanceof StaleResponse
