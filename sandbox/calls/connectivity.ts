import type {Routes} from '#sandbox/http/exchange'

export const connectivityCalls: Routes = {
  'GET /connectivity': () => ({status: 204}),
}
