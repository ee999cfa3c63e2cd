import type {Feature} from '#/core/feature'

import {remoteConfigFlow} from './remote-config-flow'
import {remoteConfigSlice} from './remote-config-state'

export const remoteConfig: Feature = {slices: [remoteConfigSlice], flow: remoteConfigFlow}
