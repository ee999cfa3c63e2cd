import {beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {storeLastHandledPushNotification} from '#/core/device-keys/push-messages'
import {provide} from '#/core/extension-points'
import {registerNavigationContainer} from '#/core/navigation/container'
import {filterDeeplinkUrl} from '#/core/navigation/deep-links'
import {pushSender} from '#/platform/push-mock'

import {cleanup, subscribeToNotificationTaps} from './notification-taps'

const filterLink = vi.fn()
const reset = vi.fn()
const navigate = vi.fn()
const openedBy = () => AnalyticsBaseManager.deviceContext.appContext

beforeAll(async () => {
  provide(filterDeeplinkUrl, filterLink).register()
  const container = {isReady: () => true, getRootState: () => undefined, getCurrentRoute: () => undefined}
  registerNavigationContainer({...container, navigate, reset})
})
beforeEach(() => void vi.clearAllMocks())

let messages = 0
const tap = async (data: Record<string, unknown>, messageId: string | undefined = `message-${++messages}`) => {
  pushSender.tap({messageId, data})
  await new Promise(resolve => setTimeout(resolve, 5))
}

test('opens the target of each pressed notification only once', async () => {
  const story = {type: 'DEEPLINK', payload: 'orbzkmzkq://nav/a'}
  pushSender.setInitialNotification({messageId: 'launch', data: story})
  // The app calls `subscribeToNotificationTaps()` each time the region or the state of the onboarding changes, sometimes twice at
  // the same time.
  for (let time = 0; time < 3; time++) subscribeToNotificationTaps()
  await vi.waitFor(() => expect(filterLink).toHaveBeenCalled())
  await tap(story, 'launch')
  expect(filterLink.mock.calls).toEqual([
    [
      {
        url: 'orbzkmzkq://nav/a',
        sendAnalyticsEvent: false,
        appOpenedBy: 'push_notification_click',
        appOpenedByDetails: 'fresh open',
      },
    ],
  ])
  await tap({type: ' deeplink ', payload: 'orbzkmzkq://nav/b', module: 'HOME'})
  expect(filterLink).toHaveBeenCalledTimes(2)
  expect(filterLink.mock.lastCall![0]).toMatchObject({url: 'orbzkmzkq://nav/b', appOpenedByDetails: 'background'})

  storeLastHandledPushNotification('yesterday')
  await tap(story, 'yesterday')
  cleanup()
  await tap(story)
  expect(filterLink).toHaveBeenCalledTimes(2)
  // The system has closed the screen, and this press opens a new one.
  subscribeToNotificationTaps()
  await vi.waitFor(() => expect(filterLink).toHaveBeenCalledTimes(3))
  await tap(story)
  expect(filterLink).toHaveBeenCalledTimes(4)
})

const tabs = (name: string) => ({index: 0, routes: [{name: 'TabNavigator', state: {routes: [{name}]}}]})

test.each([
  [{type: 'DEEPLINK', module: 'cardlists1'}, 'Cardlists1', 'CARDLISTS1'],
  [{type: 'DEEPLINK', module: 'PUZZLES'}, 'ExternalWebContentPuzzles', 'PUZZLES'],
  [{type: 'DEEPLINK', module: 'INTERNAL_CARDLISTS'}, undefined, 'INTERNAL_CARDLISTS'],
  [{type: 'DEEPLINK', module: 'constructor'}, undefined, 'CONSTRUCTOR'],
  [{actionType: 'DEEPLINK_LIVE_NEWS', payload: 'https://a.test/'}, undefined, 'https://a.test/'],
  [{actionType: 'DEEPLINK_LIVE_NEWS', payload: 'ftp://a.test/'}, undefined, ''],
  [{}, undefined, ''],
])('pressing a notification with the data %j opens the screen %s', async (data, route, openedByDetails) => {
  subscribeToNotificationTaps()
  await tap(data)
  expect(openedBy()).toMatchObject({openedBy: 'push_notification_click', openedByDetails})
  if (route) expect(reset.mock.lastCall![0]).toMatchObject(tabs(route))
  else expect(reset).not.toHaveBeenCalled()
})

test('sends only the configured fields of the payload to analytics', async () => {
  subscribeToNotificationTaps()
  await tap({rec_id: '7', type: 'OTHER', secret: 'x'})
  expect(AnalyticsBaseManager.customData).toEqual({rec_id: '7', zkm_message_type: null})
})
