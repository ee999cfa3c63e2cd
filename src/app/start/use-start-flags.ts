import {create} from 'zustand'

import {config} from '#/core/config/config'

interface StartFlags {
  remoteConfigInitialized: boolean
  cmpFlowFinished: boolean
  selectedBrandproductHasLoaded: boolean
  splashMinTimeElapsed: boolean
}

/** What the first screen waits for; each turns true once and stays so. */
export const useStartFlags = create<StartFlags>(() => ({
  remoteConfigInitialized: false,
  cmpFlowFinished: false,
  selectedBrandproductHasLoaded: false,
  splashMinTimeElapsed: !config.showSplashScreen,
}))

export const raise = (flag: keyof StartFlags) => useStartFlags.setState({[flag]: true})
