import type {ComponentType} from 'react'

import {createExtensionPoint} from '#/core/extension-points'

import type {AdHocModalProps} from './ad-hoc-modal-slot'

/** Creates a modal for choosing notification topics of these categories. Undefined if the app has no notifications. */
export const createNotificationTopicsModal = createExtensionPoint(
  'createNotificationTopicsModal',
  (_categories: Set<string>): ComponentType<AdHocModalProps> | undefined => undefined,
)
