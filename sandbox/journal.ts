interface RecordedRequest {
  at: string
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, unknown>
  body: unknown
  status: number
}

export interface Recorded {
  at: string
  [field: string]: unknown
}

/** All requests, events and logs received since the server started or since the list was cleared. */
export interface Journal {
  requests: RecordedRequest[]
  events: Recorded[]
  logs: Recorded[]
  /** Calls that the simulated analytics SDKs have received. */
  engineCalls: Recorded[]
}

const longest = 5000

export const createJournal = (): Journal => ({requests: [], events: [], logs: [], engineCalls: []})

export function addEntry<Entry>(entries: Entry[], entry: Entry) {
  entries.push(entry)
  if (entries.length > longest) entries.shift()
}
