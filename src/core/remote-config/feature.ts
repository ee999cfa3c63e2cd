import type {Feature} from '#/core/feature'

import {remoteConfigFlow} from './remote-config-flow'
import {remoteConfigReducer} from './remote-config-state'

export const remoteConfig: Feature = {reducers: {remoteConfig: remoteConfigReducer}, flow: remoteConfigFlow}
