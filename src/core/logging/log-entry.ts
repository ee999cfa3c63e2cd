export type Severity = 'debug' | 'info' | 'warn' | 'error'

/** The level of a namespace: entries below it are dropped. */
export type LogLevel = 'debug' | 'info'

export interface ErrorBlock {
  code?: string | number
  message?: string
  type?: string
  debug?: Record<string, unknown>
  stackTrace?: string
}

export interface LogEntry {
  /** Upper-case name of what happened. */
  action: string
  /** One readable sentence. */
  message?: string
  error?: ErrorBlock
  debugInfo?: Record<string, unknown>
  /** Milliseconds that it took. */
  event?: {duration: number}
  /** Structured facts of one area, under the area's name. */
  orbel?: Record<string, Record<string, unknown>>
}

/** What leaves through a transport: the entry, where it belongs, and the facts of that moment. */
export interface LogRecord extends LogEntry {
  timestamp: string
  namespace: string
  severity: Severity
  product: Record<string, unknown>
  device: Record<string, unknown>
}
