import type {ComponentType} from 'react'

import {createSeam} from '#/core/seam'

import type {AdHocModalProps} from './ad-hoc-modal-slot'

/** The modal in which the reader chooses topics of these categories; nothing where there are no notifications. */
export const createNotificationTopicsModal = createSeam(
  'createNotificationTopicsModal',
  (_categories: Set<string>): ComponentType<AdHocModalProps> | undefined => undefined,
)
