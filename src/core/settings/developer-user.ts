import {FORCE_IS_DEVELOPER} from '#/core/constants'

export interface WithDeveloperFlag {
  userInfo?: {session?: {developer?: boolean}}
}

/** The build makes everybody a developer, or the session says so of this user. */
export const selectIsDeveloper = (state: WithDeveloperFlag) => FORCE_IS_DEVELOPER || !!state.userInfo?.session?.developer
