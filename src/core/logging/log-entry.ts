export type Severity = 'debug' | 'info' | 'warn' | 'error'

/** Each namespace has a log level. Entries below that level are dropped. */
export type LogLevel = 'debug' | 'info'

export interface ErrorBlock {
  code?: string | number
  message?: string
  type?: string
  debug?: Record<string, unknown>
  stackTrace?: string
}

export interface LogEntry {
  /** Name of the event in upper case. */
  action: string
  /** A readable sentence. */
  message?: string
  error?: ErrorBlock
  debugInfo?: Record<string, unknown>
  /** Duration in milliseconds. */
  event?: {duration: number}
  /** Structured data, grouped by area. */
  orbel?: Record<string, Record<string, unknown>>
}

/** The record that a transport sends: the entry with its namespace and data about the app and device. */
export interface LogRecord extends LogEntry {
  timestamp: string
  namespace: string
  severity: Severity
  product: Record<string, unknown>
  device: Record<string, unknown>
}
