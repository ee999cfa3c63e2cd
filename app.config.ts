import type {ExpoConfig} from 'expo/config'
import {withAndroidManifest} from 'expo/config-plugins'

import settings from './build-settings.json'
import manifest from './package.json'
import phoneFonts from './titles/quillet/fonts/phone-fonts.json'
import {useGeolocation} from './titles/quillet/permissions.json'

/** Where readers choose among several titles, the addresses name the one. These lie on the publisher's own origin. */
const severalTitles = {API_ENDPOINT: '/zkm-zkq-live/', WEBREADER: '/storage-zkq-live/'}

/** Each title is an application of its own, to devices as to hosted pages. */
const isShowcase = process.env.TITLE === 'showcase'
const applicationId = isShowcase ? 'invalid.quillet.showcase' : 'invalid.quillet.reader'

const iconLetter = './titles/quillet/images/appIconForeground.png'

const whyPosition = 'Some places offer free reading. Your position shows whether you are at one of them.'

/**
 * Apple wants to read a reason for all that the code of the libraries could ask for, also where this application never
 * does. (`false` takes away the words, not the code.)
 */
const plugins: ExpoConfig['plugins'] = [
  ['expo-splash-screen', {image: './titles/quillet/images/splashLogo.png', imageWidth: 72, backgroundColor: '#ffffff'}],
  'expo-localization',
  ['expo-font', phoneFonts],
  ['expo-secure-store', {faceIDPermission: 'The newspaper opens without Face ID.'}],
  'expo-sqlite',
  'expo-web-browser',
  [
    'expo-audio',
    {
      microphonePermission: 'The newspaper records nothing. Only a page on which you want to record something needs this.',
      recordAudioAndroid: false,
    },
  ],
  [
    'expo-location',
    {
      locationWhenInUsePermission: whyPosition,
      locationAlwaysPermission: whyPosition,
      locationAlwaysAndWhenInUsePermission: whyPosition,
      motionUsagePermission: 'The newspaper can be read without this.',
    },
  ],
  // iOS starts the application for silent messages only with its leave.
  ['expo-notifications', {icon: iconLetter, color: '#222222', enableBackgroundRemoteNotifications: true}],
  ['react-native-permissions', {iosPermissions: ['AppTrackingTransparency', 'Notifications']}],
  [
    'expo-build-properties',
    {
      android: {
        // The sandbox on the developer's machine speaks plain HTTP.
        usesCleartextTraffic: !process.env.API_ENDPOINT?.startsWith('https:'),
        manifestQueries: {
          intent: ['http', 'mailto', 'tel', 'market'].map(scheme => ({
            action: scheme === 'mailto' ? 'SENDTO' : 'VIEW',
            data: {scheme},
          })),
        },
      },
    },
  ],
]

/** Device modules ask for these on their own. */
const blockedPermissions = [
  'SYSTEM_ALERT_WINDOW',
  'READ_EXTERNAL_STORAGE',
  ...(useGeolocation ? [] : ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION']),
].map(name => `android.permission.${name}`)

const config: ExpoConfig = {
  name: process.env.APP_NAME || 'The Quillet',
  slug: isShowcase ? 'showcase' : 'quillet',
  version: manifest.version,
  scheme: 'orbzkmzkq',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './titles/quillet/images/appIcon.png',
  platforms: ['android', 'ios', 'web'],
  plugins,
  android: {
    package: applicationId,
    // Without the title's file the application runs on, and receives no messages.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
    permissions: ['POST_NOTIFICATIONS'],
    blockedPermissions,
    adaptiveIcon: {foregroundImage: iconLetter, monochromeImage: iconLetter, backgroundColor: '#222222'},
  },
  ios: {
    bundleIdentifier: applicationId,
    supportsTablet: true,
    config: {usesNonExemptEncryption: false},
    infoPlist: {
      // A phone held sideways would show the start that way, before the application keeps it upright.
      UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
      'UISupportedInterfaceOrientations~ipad': ['Portrait', 'PortraitUpsideDown', 'LandscapeLeft', 'LandscapeRight'].map(
        name => `UIInterfaceOrientation${name}`,
      ),
      NSPhotoLibraryAddUsageDescription: 'So that pictures you save from the newspaper can be kept among your photos.',
      NSPhotoLibraryUsageDescription: 'Some applications take a picture you share with them from among your photos.',
      NSUserTrackingUsageDescription: 'With your permission, partners may measure which advertisements work.',
      LSApplicationQueriesSchemes: ['http', 'https', 'itms-apps', 'mailto', 'tel', 'telprompt'],
    },
  },
  web: {bundler: 'metro', output: 'single', name: 'The Quillet', favicon: './titles/quillet/images/appIcon.png'},
  experiments: {reactCompiler: true},
  // Build settings reach the application as texts; `.env.example` explains them.
  extra: {
    ...(isShowcase && severalTitles),
    ...Object.fromEntries(settings.flatMap(name => (process.env[name] === undefined ? [] : [[name, process.env[name]]]))),
  },
}

/** Up to Android 9 a file that a page offers is saved only with this permission. */
export default withAndroidManifest(config, project => {
  const permissions = project.modResults.manifest['uses-permission'] ?? []
  const storage = permissions.find(({$}) => $['android:name'] === 'android.permission.WRITE_EXTERNAL_STORAGE')
  Object.assign(storage?.$ ?? {}, {'android:maxSdkVersion': '28'})
  return project
})
