import {expect, test} from 'vitest'

import {reset} from '#/core/store/root-actions'

import {
  defaultPushNotificationState,
  pushNotificationSlice,
  setPushNotificationTopicSubscriptions,
  setSubscribedAlwaysOnTopics,
  userConfiguredPushNotificationTopics,
} from './push-notification-state'

test('subscribes a new installation to the default topics', () => {
  expect(defaultPushNotificationState).toMatchObject({subscribedTopics: ['topStories', 'personalised'], serverSyncNeeded: true})
})

test('a subscription request does not change the topics that the user has selected', () => {
  const chosen = pushNotificationSlice.reducer(undefined, userConfiguredPushNotificationTopics({topics: []}))
  expect(chosen).toMatchObject({subscribedTopics: [], hasConfiguredPushTopics: true})
  expect(pushNotificationSlice.reducer(chosen, setPushNotificationTopicSubscriptions({topics: ['a']}))).toBe(chosen)
})

test.each([reset(), {type: 'CHANGE_BRANDPRODUCT'}])('the action $type resets the selected topics to the defaults', action => {
  const subscribed = pushNotificationSlice.reducer(undefined, setSubscribedAlwaysOnTopics(['a']))
  expect(pushNotificationSlice.reducer(subscribed, action)).toBe(defaultPushNotificationState)
})
