/**
 * Builds response payloads: a factory fixes the message text, and the function it returns adds the
 * request ID, by which the page can match the response to its request.
 */
const createResponseFactory = (message: string) => (requestId: string) => ({requestId, message})

export const genericSuccessResponse = createResponseFactory('SUCCESS')
export const readOnlyKeyResponse = createResponseFactory('READ_ONLY_KEY')
export const noSuchKeyResponse = createResponseFactory('NO_SUCH_KEY')
export const invalidPayloadResponse = createResponseFactory('INVALID_PAYLOAD')
export const storageLimitExceededResponse = createResponseFactory('STORAGE_LIMIT_EXCEEDED')
export const notAuthorizedMessageResponse = createResponseFactory('NOT_AUTHORISED')

/**
 * An empty `reason` counts as none and gives `UNKNOWN_ERROR` without a colon.
 */
export const unknownErrorResponse = (requestId: string, reason?: string) =>
  createResponseFactory(reason ? `UNKNOWN_ERROR: ${reason}` : 'UNKNOWN_ERROR')(requestId)
