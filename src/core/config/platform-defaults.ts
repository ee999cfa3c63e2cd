import {accountDefaults} from './groups/account'
import {analyticsDefaults} from './groups/analytics'
import {archiveDefaults} from './groups/archive'
import {articlesDefaults} from './groups/articles'
import {audioDefaults} from './groups/audio'
import {introductionsDefaults} from './groups/introductions'
import {kioskDefaults} from './groups/kiosk'
import {navigationDefaults} from './groups/navigation'
import {notificationsDefaults} from './groups/notifications'
import {readerDefaults} from './groups/reader'
import {settingsDefaults} from './groups/settings'
import {startUpDefaults} from './groups/start-up'
import {storageDefaults} from './groups/storage'
import type {AppConfig} from './types'
import {webContentDefaults} from './groups/web-content'

/** Default settings for all newspapers. */
export const platformDefaults: AppConfig = {
  ...startUpDefaults,
  ...accountDefaults,
  ...storageDefaults,
  ...kioskDefaults,
  ...archiveDefaults,
  ...readerDefaults,
  ...articlesDefaults,
  ...navigationDefaults,
  ...introductionsDefaults,
  ...webContentDefaults,
  ...notificationsDefaults,
  ...analyticsDefaults,
  ...audioDefaults,
  ...settingsDefaults,
}
