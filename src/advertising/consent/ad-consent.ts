import {createStore} from 'zustand/vanilla'

import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {config} from '#/core/config/config'

import {CMPManager} from './cmp-manager'
import {cmpUserDataStore} from './user-data-store'

/** Ad providers for which the user has given consent. */
export const adConsentStore = createStore<{permitted: EAdvertisementsProvider[]}>(() => ({permitted: []}))

async function updatePermittedProviders() {
  const providers = [EAdvertisementsProvider.GAM, EAdvertisementsProvider.SCORE_MEDIA] as const
  const isPermitted = await Promise.all(
    providers.map(provider => CMPManager.getInstance().getPermissionForCmpVendorId(config.consent.adVendorIds[provider])),
  )
  const permitted = providers.filter((_, index) => isPermitted[index])
  const hasChanged = permitted.join() !== adConsentStore.getState().permitted.join()
  if (hasChanged) adConsentStore.setState({permitted})
}

/** Updates the permitted providers now and after each change of the user's consent. Returns an unsubscribe function. */
export function watchAdConsent() {
  const update = () => void updatePermittedProviders().catch(() => adConsentStore.setState({permitted: []}))
  update()
  return cmpUserDataStore.subscribe(update)
}
