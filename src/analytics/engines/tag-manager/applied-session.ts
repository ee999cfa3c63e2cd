import type {JentisDebugSession} from '#/core/settings/developer-settings-defaults'

let appliedSession: JentisDebugSession | undefined

/** Returns the debug session with which the tag manager was started. */
export const getAppliedJentisDebugSession = () => appliedSession
export const setAppliedJentisDebugSession = (session?: JentisDebugSession) => void (appliedSession = session)
