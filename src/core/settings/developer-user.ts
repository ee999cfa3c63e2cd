import {FORCE_IS_DEVELOPER} from '#/core/constants'

export interface WithDeveloperFlag {
  userInfo?: {session?: {developer?: boolean}}
}

/** True if the build makes all users developers, or if the session marks this user as one. */
export const selectIsDeveloper = (state: WithDeveloperFlag) => FORCE_IS_DEVELOPER || !!state.userInfo?.session?.developer
