import {expect, test, vi} from 'vitest'

import {startStore} from '#/backend/backend-fixture'
import {pushNotificationSlice} from '#/core/settings/push-notification-state'
import {alertQueue} from '#/platform/alert-queue'
import {pushMessaging} from '#/platform/push-messaging'

import {deleteTokenAndShowResult} from './delete-token-and-show-result'

test('shows whether the push token was deleted', async () => {
  await startStore({slices: [pushNotificationSlice]})
  await deleteTokenAndShowResult()
  vi.spyOn(pushMessaging, 'deleteToken').mockRejectedValue(new Error('No connection'))
  await deleteTokenAndShowResult()
  expect(alertQueue.getAll().map(({message}) => message)).toEqual(['Deleted: true', 'Deleted: false'])
})
