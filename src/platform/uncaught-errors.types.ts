/** Installs the process-wide handler; the system's own handling goes on after it. */
export type OnUncaughtError = (handler: (error: unknown) => void) => void

/** Fails outside of every caller: on a phone this ends a released application. */
export type RaiseUncaughtError = (error: Error) => void
