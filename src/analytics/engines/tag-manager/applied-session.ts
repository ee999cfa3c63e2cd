import type {JentisDebugSession} from '#/core/settings/developer-settings-defaults'

let applied: JentisDebugSession | undefined

/** Returns the debug session with which the tag manager was started. */
export const getAppliedJentisDebugSession = () => applied
export const setAppliedJentisDebugSession = (session?: JentisDebugSession) => void (applied = session)
