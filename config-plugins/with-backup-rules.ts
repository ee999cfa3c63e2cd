import {mkdirSync, writeFileSync} from 'node:fs'
import path from 'node:path'

import {AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod} from 'expo/config-plugins'

/**
 * Folders that Android backs up and copies to a new phone: the Redux state, the key-value store, and the data of web pages. The
 * editions aren't included, because the app can download them again, and Android backs up nothing if there are more than 25 MB.
 */
const folders = ['persistStore', 'SQLite', 'data/data/sharedStorage']

const includes = folders.map(folder => `<include domain="file" path="${folder}"/>`).join('')
const rules = {
  // For Android 11 and older.
  backup_rules: `<full-backup-content>${includes}</full-backup-content>`,
  data_extraction_rules: `<data-extraction-rules><cloud-backup>${includes}</cloud-backup><device-transfer>${includes}</device-transfer></data-extraction-rules>`,
}

const withRuleFiles: ConfigPlugin = config =>
  withDangerousMod(config, [
    'android',
    project => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml')
      mkdirSync(folder, {recursive: true})
      for (const [name, text] of Object.entries(rules)) writeFileSync(path.join(folder, `${name}.xml`), text)
      return project
    },
  ])

const withBackupRules: ConfigPlugin = config =>
  withAndroidManifest(withRuleFiles(config), project => {
    Object.assign(AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults).$, {
      'android:fullBackupContent': '@xml/backup_rules',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
    })
    return project
  })

export default withBackupRules
