import {randomUUID} from 'node:crypto'

import {Refusal} from './handler'

/** Errors of the newer endpoints: the `detail` in the response, with its HTTP status and error code. */
const problems = {
  'Authentication-OrbelAccessTokenExpired': {status: 401, code: 'E1'},
  'Authentication-NoSessionOrUserInRequest': {status: 403, code: 'E26'},
  'Authentication-SessionExpired': {status: 403, code: 'E26'},
  'Marker-ClientCredentialsReferenceUndefined': {status: 403, code: 'E26'},
  'Marker-InAppSubscriptionNotAllowedForClient': {status: 403, code: 'E24'},
  'ExternalClient-ArticleNotFound': {status: 404, code: 'E40'},
  'Marker-Unhandled': {status: 500, code: 'E50'},
}

type ProblemDetail = keyof typeof problems

export function describeProblem(detail: ProblemDetail) {
  const {status, code} = problems[detail]
  return {type: 'about:blank', title: 'Error', status, detail, traceId: randomUUID(), orbelErrorCode: code}
}

export const refuse = (detail: ProblemDetail) => new Refusal(problems[detail].status, describeProblem(detail))

/** Faults that make all requests for saved articles fail, one for each error in `problems`. */
export const markerRefusals = (Object.keys(problems) as ProblemDetail[]).map(detail => {
  const body = describeProblem(detail)
  return {path: '/article/marker', status: body.status, body, times: 0}
})
