import type {ComponentType} from 'react'

import type {AdHocModalProps} from './ad-hoc-modal-slot'

type CreateModal = (categories: Set<string>) => ComponentType<AdHocModalProps>

let create: CreateModal | undefined

/** The notifications, which lie above, offer their settings here. */
export const registerNotificationTopicsModal = (modal: CreateModal) => void (create = modal)

export const createNotificationTopicsModal: (
  ...args: Parameters<CreateModal>
) => ReturnType<CreateModal> | undefined = categories => create?.(categories)
