const answer = (message: string) => (requestId: string) => ({requestId, message})

export const genericSuccessResponse = answer('SUCCESS')
export const readOnlyKeyResponse = answer('READ_ONLY_KEY')
export const noSuchKeyResponse = answer('NO_SUCH_KEY')
export const invalidPayloadResponse = answer('INVALID_PAYLOAD')
export const storageLimitExceededResponse = answer('STORAGE_LIMIT_EXCEEDED')
export const notAuthorizedMessageResponse = answer('NOT_AUTHORISED')

export const unknownErrorResponse = (requestId: string, reason?: string) =>
  answer(reason ? `UNKNOWN_ERROR: ${reason}` : 'UNKNOWN_ERROR')(requestId)
