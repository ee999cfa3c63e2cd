import {afterEach, expect, test} from 'vitest'

import {device} from '#/platform/device'
import type {PushMessage} from '#/platform/push-messaging.types'

import {isAutomaticDownloadNotification} from './message-kinds'

afterEach(() => Object.assign(device, {system: 'android'}))

const wrapped = {UIApplicationLaunchOptionsRemoteNotificationKey: {aps: {alert: 'News'}}}

test.each<[what: string, system: string, message: PushMessage, isSilentDownload: boolean]>([
  ['only data', 'android', {data: {}}, true],
  ['data with an alert', 'android', {data: {Alert: 'News'}}, false],
  ['a notification without text', 'android', {notification: {}, data: {}}, false],
  ['the field Content-Available', 'android', {'Content-Available': '0', notification: {title: 'News'}}, true],
  ['an empty field Content-Available', 'android', {'Content-Available': '', data: {}}, false],
  ['the data of a background task', 'android', {notification: null, data: {dataString: null}}, true],
  ['only data', 'ios', {data: {}}, true],
  ['contentAvailable with an alert', 'ios', {contentAvailable: true, aps: {alert: 'News'}}, false],
  ['contentAvailable with a title', 'ios', {contentAvailable: true, notification: {title: 'News'}}, true],
  ['a notification without text', 'ios', {notification: {title: '', body: ''}}, true],
  ['a title', 'ios', {notification: {title: 'News'}}, false],
  ['an alert inside another object', 'ios', {data: wrapped}, false],
])('detects whether a push message with %s on %s triggers an automatic download', (_what, system, message, isSilentDownload) => {
  Object.assign(device, {system})
  expect(isAutomaticDownloadNotification(message)).toBe(isSilentDownload)
})
