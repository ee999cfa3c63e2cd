/** Error response of the newer backend endpoints. */
export interface BackendProblem {
  type: string
  title: string
  /** HTTP status code. */
  status: number
  /** Category and reason of the error, such as "Authentication-SessionExpired". */
  detail: string
  traceId: string
  orbelErrorCode: string
}

const problemKeys = ['type', 'title', 'status', 'detail', 'traceId', 'orbelErrorCode'] satisfies (keyof BackendProblem)[]

export const hasKeys = (value: unknown, keys: string[]) =>
  typeof value === 'object' && value !== null && keys.every(key => key in value)

export const isBackendProblem = (value: unknown): value is BackendProblem => hasKeys(value, problemKeys)
