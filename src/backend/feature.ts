import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import type {Feature} from '#/core/feature'

export const backend: Feature = {
  slices: [userInfoSlice],
  flow: userSessionRootFlow,
}
