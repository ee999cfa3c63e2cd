import type {JentisDebugSession} from '#/core/settings/developer-settings-defaults'

let applied: JentisDebugSession | undefined

/** The preview session that the tag manager was started with. */
export const getAppliedJentisDebugSession = () => applied
export const setAppliedJentisDebugSession = (session?: JentisDebugSession) => void (applied = session)
