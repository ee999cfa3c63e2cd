import {externalAuthFlow} from '#/backend/login/external/external-auth-flow'
import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

export const account: Feature = {
  flow: externalAuthFlow,
  screens: {[EAppRouteName.LOGIN]: {load: () => import('./LoginScreen'), isFull: true}},
}
