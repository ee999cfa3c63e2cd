import type {Feature} from '#/core/feature'
import {pushNotificationReducer} from '#/core/push-notification-state'

export const notifications: Feature = {reducers: {pushNotification: pushNotificationReducer}}
