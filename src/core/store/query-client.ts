import {QueryClient} from '@tanstack/query-core'

/** The results of backend queries, shared by all screens. */
export const queryClient = new QueryClient()
