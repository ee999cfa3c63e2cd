import type {Feature} from '#/core/feature'
import {pushNotificationSlice} from '#/core/push-notification-state'

export const notifications: Feature = {slices: [pushNotificationSlice]}
