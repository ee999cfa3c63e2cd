import {createStore} from 'zustand/vanilla'

import {CMPVendor} from '#/analytics/vendor-keys'

import type {ConsentData} from './cmp-engine'

interface ConsentFacts {
  cmpType: CMPVendor
  userData?: ConsentData
  /** The last dialogue failed, and the data count for nothing. */
  isDisabled?: boolean
}

/** The latest consent data, for hosted pages and whoever else follows the reader's choice. */
export const cmpUserDataStore = createStore<ConsentFacts>(() => ({cmpType: CMPVendor.NOOP}))
