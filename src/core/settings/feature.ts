import type {Feature} from '#/core/feature'

import {devSettingsReducer} from './developer-settings'
import {settingsReducer} from './reader-settings'

export const storedSettings: Feature = {reducers: {settings: settingsReducer, devSettings: devSettingsReducer}}
