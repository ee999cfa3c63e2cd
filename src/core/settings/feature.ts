import type {Feature} from '#/core/feature'

import {devSettingsSlice} from './developer-settings'
import {settingsSlice} from './reader-settings'

export const storedSettings: Feature = {slices: [settingsSlice, devSettingsSlice]}
