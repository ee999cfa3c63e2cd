import {config} from '#/core/config/config'
import {BRANCH_NAME, COMMIT_HASH, PLATFORM_VERSION} from '#/core/constants'
import {getDeviceFamily} from '#/core/device/device-info'
import {alert} from '#/core/failures/alert'
import {stringifyError} from '#/core/failures/stringify-error'
import {getDeviceReference} from '#/core/logging/device-reference'
import {maskSecrets} from '#/core/logging/mask-secrets'
import {AppLogger} from '#/core/logging/typed-loggers'
import {composeMail, createEmail} from '#/core/mail/mail'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'
import {files} from '#/platform/files'
import {network} from '#/platform/network'

import {getFolderStructure} from './folder-tree'
import {getLogFileNames, getLogFilePath, listLogFolder, LOG_FOLDER, oldLogFileExists} from './log-folder'

const recipients = buildSettings.SUPPORT_EMAIL ? [buildSettings.SUPPORT_EMAIL] : []

/**
 * Opens an e-mail to support. Attaches the log files, the Redux state without secrets, and a list of the files in the data
 * folder.
 */
export async function sendDebugEmail() {
  try {
    await files.makeFolder(LOG_FOLDER)
    await files.writeText(getLogFilePath('state.json'), JSON.stringify(maskSecrets(Store.getState())) ?? '')
    await files.writeText(getLogFilePath('folders.txt'), await getFolderStructure())
  } finally {
    // If the storage is full, support still receives the log files that exist already.
    await openDebugEmail()
  }
}

async function openDebugEmail() {
  const [logFilePaths] = await listLogFolder()
  try {
    const subjectDetails = [getDeviceFamily(), config.appName, device.appVersion, getDeviceReference()]
    await composeMail({
      recipients,
      subject: ['Debug log', ...subjectDetails].join(' - '),
      body: await getMailBody(),
      isHtml: true,
      attachments: logFilePaths,
    })
  } catch (error) {
    const details = stringifyError(error)
    AppLogger.error({action: 'UNEXPECTED_ERROR', error: {message: 'Failed to send debug email', debug: {details}}})
  }
}

async function getMailBody() {
  const appInfo = {
    Name: config.appName,
    Version: device.appVersion,
    Platform: PLATFORM_VERSION,
    Branch: BRANCH_NAME,
    'Commit hash': COMMIT_HASH,
  }
  const deviceInfo = {
    Device: getDeviceFamily(),
    Model: device.model,
    'OS Version': device.systemVersion,
    UUID: getDeviceReference(),
    'User agent': await device.getUserAgent(),
    Carrier: (await network.fetch()).details?.carrier ?? '',
    'Free disk storage': `${await files.getFreeSpace()} bytes`,
    'Total disk capacity': `${await files.getTotalSpace()} bytes`,
    'Total memory': `${device.totalMemory} bytes`,
  }
  return createParagraph('App Information', appInfo) + createParagraph('Device Information', deviceInfo)
}

const createParagraph = (heading: string, values: Record<string, string>) =>
  `<p><b>${heading}</b><br>${Object.entries(values)
    .map(([name, value]) => `${name}: ${value}`)
    .join('<br>')}</p>`

export async function mailFolderStructure() {
  const subject = `${config.appName} - ${device.appVersion} - File Structure`
  await createEmail(buildSettings.SUPPORT_EMAIL, subject, await getFolderStructure())
}

export async function listLogFiles() {
  const names = await getLogFileNames()
  const hasOldLogFile = await oldLogFileExists()
  alert('List of log files', `Old log file present:\n${hasOldLogFile}\n\nLog files in log folder:\n${names.join('\n')}`)
}
