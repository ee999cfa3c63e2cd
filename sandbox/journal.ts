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

/** What the application told the publisher since the server started, or since a list was last emptied. */
export interface Journal {
  requests: RecordedRequest[]
  events: Recorded[]
  logs: Recorded[]
  /** What the services behind the analytics engines were given. */
  engineCalls: Recorded[]
}

const longest = 5000

export const createJournal = (): Journal => ({requests: [], events: [], logs: [], engineCalls: []})

export function note<Entry>(entries: Entry[], entry: Entry) {
  entries.push(entry)
  if (entries.length > longest) entries.shift()
}
