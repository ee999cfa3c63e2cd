/** Installs the process-wide handler; the system's own handling goes on after it. */
export type OnUncaughtError = (handler: (error: unknown) => void) => void
