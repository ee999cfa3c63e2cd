import {createStore} from 'zustand/vanilla'

import {CMPVendor} from '#/analytics/vendor-keys'

import type {ConsentData} from './cmp-engine'

/** The latest consent data, for hosted pages. */
export const cmpUserDataStore = createStore<{cmpType: CMPVendor; userData?: ConsentData}>(() => ({cmpType: CMPVendor.NOOP}))
