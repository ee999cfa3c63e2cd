import {registerTitleServices} from '#/core/config/title-services'

import {showAdHocModal} from './ad-hoc-modal-slot'
import {CardList1ContentViewAppEventModal} from './CardList1ContentViewAppEventModal'
import type {ModalTrigger, ModalType} from './modal-analytics'

const modals = {CardList1ContentViewAppEventModal}

registerTitleServices({
  showAppEventModal: (name, {modalIdentifier, trigger}) =>
    showAdHocModal(modals[name], {modalIdentifier: modalIdentifier as ModalType, modalTrigger: trigger as ModalTrigger}),
})
