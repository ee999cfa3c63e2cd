import {expect, test} from 'vitest'

import {reset} from '#/core/store/root-actions'

import {
  defaultPushNotificationState,
  pushNotificationSlice,
  setPushNotificationTopicSubscriptions,
  setSubscribedAlwaysOnTopics,
  userConfiguredPushNotificationTopics,
} from './push-notification-state'

test('a new installation starts with the topics that are on by default', () => {
  expect(defaultPushNotificationState).toMatchObject({subscribedTopics: ['topStories', 'personalised'], serverSyncNeeded: true})
})

test('an empty choice by hand is kept as one, a request alone changes nothing', () => {
  const chosen = pushNotificationSlice.reducer(undefined, userConfiguredPushNotificationTopics({topics: []}))
  expect(chosen).toMatchObject({subscribedTopics: [], hasConfiguredPushTopics: true})
  expect(pushNotificationSlice.reducer(chosen, setPushNotificationTopicSubscriptions({topics: ['a']}))).toBe(chosen)
})

test.each([reset(), {type: 'CHANGE_BRANDPRODUCT'}])('$type brings the defaults back', action => {
  const subscribed = pushNotificationSlice.reducer(undefined, setSubscribedAlwaysOnTopics(['a']))
  expect(pushNotificationSlice.reducer(subscribed, action)).toBe(defaultPushNotificationState)
})
