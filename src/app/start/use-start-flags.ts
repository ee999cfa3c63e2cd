import {create} from 'zustand'

import {config} from '#/core/config/config'

interface StartFlags {
  remoteConfigInitialized: boolean
  cmpFlowFinished: boolean
  selectedBrandproductHasLoaded: boolean
  splashMinTimeElapsed: boolean
}

/** Conditions for displaying the first screen. Each flag is set to true once and never reset. */
export const useStartFlags = create<StartFlags>(() => ({
  remoteConfigInitialized: false,
  cmpFlowFinished: false,
  selectedBrandproductHasLoaded: false,
  splashMinTimeElapsed: !config.showSplashScreen,
}))

export const setStartFlag = (flag: keyof StartFlags) => useStartFlags.setState({[flag]: true})
