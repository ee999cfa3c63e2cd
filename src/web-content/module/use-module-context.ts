import {useRoute} from '@react-navigation/native'

import type {WebModuleParams} from './module-params'

/** How the user opened this module, for analytics. */
export function useModuleContext() {
  const {name, params} = useRoute()
  const {openedBy = 'regular_module_open'} = (params ?? {}) as WebModuleParams
  return {openedBy, name}
}
