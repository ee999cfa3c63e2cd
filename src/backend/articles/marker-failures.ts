import {getTransportError} from '#/backend/requests/transport-error'

import {isBackendProblem} from './backend-problem'

export enum EContentMarkersErrorType {
  TIMEOUT = 'TimeoutError',
  NETWORK = 'NetworkError',
}

/** A marker call that got no answer, or none that tells anything. */
export class ContentMarkersError extends Error {
  constructor(
    override readonly name: EContentMarkersErrorType,
    message: string,
  ) {
    super(message)
  }
}

/** The backend's own description where there is one. */
export function describeFailure(error: unknown): unknown {
  const failure = getTransportError(error)
  if (!failure) return error
  return isBackendProblem(failure.body)
    ? failure.body
    : new ContentMarkersError(EContentMarkersErrorType.NETWORK, failure.message)
}

const PATIENCE = 5000

/** Gives the call up when it takes too long. */
export async function requestWithTimeout<Result>(call: (signal: AbortSignal) => Promise<Result>, caller?: AbortSignal) {
  const controller = new AbortController()
  const stop = () => controller.abort()
  let timer: ReturnType<typeof setTimeout>
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new ContentMarkersError(EContentMarkersErrorType.TIMEOUT, 'Request timed out'))
      stop()
    }, PATIENCE)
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
