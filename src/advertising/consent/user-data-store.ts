import {createStore} from 'zustand/vanilla'

import {CMPVendor} from '#/analytics/vendor-keys'

import type {ConsentData} from './cmp-engine'

interface ConsentStore {
  cmpType: CMPVendor
  userData?: ConsentData
  /** True if the last consent dialog has failed. `userData` must not be used then. */
  isDisabled?: boolean
}

/** The latest consent data. The publisher's web pages and other parts of the app subscribe to them. */
export const cmpUserDataStore = createStore<ConsentStore>(() => ({cmpType: CMPVendor.NOOP}))
