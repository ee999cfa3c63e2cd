/*
 * Shows the debugging modal in the ad hoc modal slot, and does nothing if the configuration has no
 * entry for GAM.
 */
import {findAdsConfigForProvider, useAdvertisementsStore} from '#/advertising/configuration/advertisements-store'
import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {type AdHocModalProps, showAdHocModal} from '#/ui/modals/ad-hoc-modal-slot'

import {AdsDebuggingModal} from './AdsDebuggingModal'

const Dialog = ({visible, onDismissed}: AdHocModalProps) => <AdsDebuggingModal visible={visible} onClose={onDismissed} />

/** Opens the debugging dialog if the newspaper uses the ad manager (GAM). */
export function openDialog() {
  // The configuration is read from the store at the time of the call, because hooks can't be used
  // outside of a component.
  const {config} = useAdvertisementsStore.getState()
  if (findAdsConfigForProvider(config, EAdvertisementsProvider.GAM)) showAdHocModal(Dialog)
}
