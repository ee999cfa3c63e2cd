import {showAdHocModal} from './ad-hoc-modal-slot'
import {CardList1ContentViewAppEventModal} from './CardList1ContentViewAppEventModal'
import type {ModalTrigger, ModalType} from './modal-analytics'

const modals = {CardList1ContentViewAppEventModal}

export function showEventModal(
  name: keyof typeof modals,
  {modalIdentifier, trigger}: {modalIdentifier: string; trigger: string},
) {
  showAdHocModal(modals[name], {modalIdentifier: modalIdentifier as ModalType, modalTrigger: trigger as ModalTrigger})
}
