import type {ComponentType} from 'react'
import {useStore} from 'zustand'
import {useShallow} from 'zustand/react/shallow'
import {createStore} from 'zustand/vanilla'

import type {ModalAnalytics, ModalTrigger, ModalType} from './modal-analytics'

export type AdHocModalAnalytics = {modalIdentifier: ModalType; modalTrigger: ModalTrigger}

export type AdHocModalProps = {
  visible: boolean
  onDismissed: () => void
  analytics?: AdHocModalAnalytics | ModalAnalytics
}

type Slot = {
  adHocModalData?: ComponentType<AdHocModalProps>
  adHocModalAnalytics?: AdHocModalAnalytics
}

/** The modal that `showAdHocModal` displays on top of all screens. There is at most one. */
const slot = createStore<Slot>()(() => ({}))

/** Can be called from anywhere. Replaces the current modal without calling its `onDismissed`. */
export const showAdHocModal = (modal: ComponentType<AdHocModalProps>, analytics?: AdHocModalAnalytics) =>
  slot.setState({adHocModalData: modal, adHocModalAnalytics: analytics}, /* replace */ true)

export const removeAdHocModal = () => slot.setState({}, /* replace */ true)

export const useAdHocModal = () => {
  const content = useStore(
    slot,
    useShallow(({adHocModalData, adHocModalAnalytics}: Slot) => ({adHocModalData, adHocModalAnalytics})),
  )
  return {...content, removeAdHocModal}
}
