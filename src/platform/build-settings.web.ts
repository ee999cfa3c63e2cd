import Constants from 'expo-constants'

import {withDefaults, type BuildSettings} from './build-settings.types'

export const buildSettings: BuildSettings = withDefaults(
  {...Constants.expoConfig?.extra, APP_NAME: Constants.expoConfig?.name},
  window.location.origin,
)
