import type {ExpoConfig} from 'expo/config'

import manifest from './package.json'

// Build settings reach the application as texts under `extra`; `.env.example` names them all.
const settings = [
  'CLIENT',
  'BRAND',
  'APP_NAME',
  'API_ENDPOINT',
  'WEBREADER',
  'API_KEY_SUFFIX',
  'UAT',
  'FORCE_IS_DEVELOPER',
  'BRANCH_NAME',
  'COMMIT_HASH',
  'LOG_STREAM_KEY_ID',
  'LOG_STREAM_SECRET',
  'SUPPORT_EMAIL',
  'TESTING_ANALYTICS_ENDPOINT',
  'WEB_KEY',
  'WEB_TEST_KEY',
]

const config: ExpoConfig = {
  name: process.env.APP_NAME || 'The Quillet',
  slug: 'quillet',
  version: manifest.version,
  scheme: 'orbzkmzkq',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  android: {package: 'invalid.quillet.reader'},
  ios: {bundleIdentifier: 'invalid.quillet.reader', supportsTablet: true},
  web: {bundler: 'metro', output: 'single', name: 'The Quillet'},
  experiments: {reactCompiler: true},
  extra: Object.fromEntries(settings.flatMap(name => (process.env[name] === undefined ? [] : [[name, process.env[name]]]))),
}

export default config
