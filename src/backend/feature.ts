import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {userInfoReducer} from '#/backend/user/user-info-reducer'
import type {Feature} from '#/core/feature'

export const backend: Feature = {
  reducers: {userInfo: userInfoReducer},
  flow: userSessionRootFlow,
}
