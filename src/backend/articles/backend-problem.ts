/** What the newer backend addresses say of a call that they refuse. */
export interface BackendProblem {
  type: string
  title: string
  /** The HTTP status. */
  status: number
  /** Where the refusal comes from and why, in one word each. */
  detail: string
  traceId: string
  orbelErrorCode: string
}

const members = ['type', 'title', 'status', 'detail', 'traceId', 'orbelErrorCode'] satisfies (keyof BackendProblem)[]

export const hasMembers = (value: unknown, names: string[]) =>
  typeof value === 'object' && value !== null && names.every(name => name in value)

export const isBackendProblem = (value: unknown): value is BackendProblem => hasMembers(value, members)
