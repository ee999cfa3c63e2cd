/*
 * Answers a connectivity check with status 204 and no body.
 */
import type {Routes} from '#sandbox/http/handler'

export const connectivityCalls: Routes = {
  'GET /connectivity': () => ({status: 204}),
}
