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
  const transportError = getTransportError(error)
  if (!transportError) return error
  return isBackendProblem(transportError.body)
    ? transportError.body
    : new ContentMarkersError(EContentMarkersErrorType.NETWORK, transportError.message)
}

const TIMEOUT_MILLIS = 5000

/** Aborts `sendRequest` after a timeout, or when `callerSignal` is aborted. */
export async function requestWithTimeout<Result>(
  sendRequest: (signal: AbortSignal) => Promise<Result>,
  callerSignal?: AbortSignal,
) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  let timer: ReturnType<typeof setTimeout>
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new ContentMarkersError(EContentMarkersErrorType.TIMEOUT, 'Request timed out'))
      abort()
    }, TIMEOUT_MILLIS)
  })
  callerSignal?.addEventListener('abort', abort)
  if (callerSignal?.aborted) abort()
  try {
    return await Promise.race([sendRequest(controller.signal), timeout])
  } catch (error) {
    throw describeFailure(error)
  } finally {
    clearTimeout(timer!)
    callerSignal?.removeEventListener('abort', abort)
  }
}
