import {withDefaults, type BuildSettings} from './build-settings.types'

export const buildSettings: BuildSettings = withDefaults(process.env)
