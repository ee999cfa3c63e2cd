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

const members = ['type', 'title', 'status', 'detail', 'traceId', 'orbelErrorCode'] satisfies (keyof BackendProblem)[]

export const hasMembers = (value: unknown, names: string[]) =>
  typeof value === 'object' && value !== null && names.every(name => name in value)

export const isBackendProblem = (value: unknown): value is BackendProblem => hasMembers(value, members)
