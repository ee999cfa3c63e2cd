import {QueryClient} from '@tanstack/query-core'

/** Cache of backend queries, shared by all screens. */
export const queryClient = new QueryClient()
