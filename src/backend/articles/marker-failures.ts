import {getTransportError} from '#/backend/requests/transport-error'

import {isBackendProblem} from './backend-problem'

export enum EContentMarkersErrorType {
  TIMEOUT = 'TimeoutError',
  NETWORK = 'NetworkError',
}

/**
 * Error of a request for an article's markers, such as its bookmark. Used if there was no response or if the response doesn't
 * describe the error.
 */
export class ContentMarkersError extends Error {
  constructor(
    override readonly name: EContentMarkersErrorType,
    message: string,
  ) {
    super(message)
  }
}

/** Returns the backend's own description of the error if the response contains one. */
export function describeFailure(error: unknown): unknown {
  const failure = getTransportError(error)
  if (!failure) return error
  return isBackendProblem(failure.body)
    ? failure.body
    : new ContentMarkersError(EContentMarkersErrorType.NETWORK, failure.message)
}

const TIMEOUT = 5000

/** Aborts `call` after a timeout, or when the signal `caller` is aborted. */
export async function requestWithTimeout<Result>(call: (signal: AbortSignal) => Promise<Result>, caller?: AbortSignal) {
  const controller = new AbortController()
  const stop = () => controller.abort()
  let timer: ReturnType<typeof setTimeout>
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new ContentMarkersError(EContentMarkersErrorType.TIMEOUT, 'Request timed out'))
      stop()
    }, TIMEOUT)
  })
  caller?.addEventListener('abort', stop)
  if (caller?.aborted) stop()
  try {
    return await Promise.race([call(controller.signal), tooLate])
  } catch (error) {
    throw describeFailure(error)
  } finally {
    clearTimeout(timer!)
    caller?.removeEventListener('abort', stop)
  }
}
