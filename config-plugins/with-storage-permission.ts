import {type ConfigPlugin, withAndroidManifest} from 'expo/config-plugins'

/** Saving a downloaded file requires this permission on Android 9 and below only. */
const withStoragePermission: ConfigPlugin = config =>
  withAndroidManifest(config, project => {
    const permissions = project.modResults.manifest['uses-permission'] ?? []
    const storage = permissions.find(({$}) => $['android:name'] === 'android.permission.WRITE_EXTERNAL_STORAGE')
    Object.assign(storage?.$ ?? {}, {'android:maxSdkVersion': '28'})
    return project
  })

export default withStoragePermission
