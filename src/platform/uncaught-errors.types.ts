/** Installs a global error handler. The system's own handler runs after it. */
export type OnUncaughtError = (handler: (error: unknown) => void) => void

/** Throws an error that no caller can catch. In release builds on phones, this crashes the app. */
export type RaiseUncaughtError = (error: Error) => void
