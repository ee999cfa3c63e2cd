import {isAndroid} from '#/core/device/device-info'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

import {LOG_VERSION, type LoggerConfig, type Transporter} from './logger-config'
import {NAMESPACES_ACTIONS} from './namespaces'

const logLevels = Object.keys(NAMESPACES_ACTIONS).map(namespace => ({logLevel: 'info' as const, namespace}))

/** IP address of the development machine, as seen from an emulator or from a device in the office network. */
const getDevelopmentMachineIp = () => {
  if (!device.isEmulator) return '192.168.1.10'
  return isAndroid() ? '10.0.2.2' : '127.0.0.1'
}

export const staticLoggerConfigs: Record<Transporter, LoggerConfig> = {
  disabled: {version: LOG_VERSION, transporter: 'disabled', logLevels: []},
  kinesis: {
    version: LOG_VERSION,
    transporter: 'kinesis',
    logLevels,
    kinesis: {
      region: 'eu-west-1',
      credentials: {accessKeyId: buildSettings.LOG_STREAM_KEY_ID, secretAccessKey: buildSettings.LOG_STREAM_SECRET},
    },
  },
  httpPost: {
    version: LOG_VERSION,
    transporter: 'httpPost',
    logLevels,
    httpPost: {host: `http://${getDevelopmentMachineIp()}:1080/logs`},
  },
  console: {version: LOG_VERSION, transporter: 'console', logLevels},
  testing: {version: LOG_VERSION, transporter: 'testing', logLevels},
  devHost: {version: LOG_VERSION, transporter: 'devHost', logLevels},
}

/** Logs are sent to the remote stream only if the build has keys for it, as release builds do. */
export function getStartConfig(isDeveloping: boolean) {
  if (device.isEmulator || isDeveloping) return staticLoggerConfigs.console
  const hasStreamKeys = buildSettings.LOG_STREAM_KEY_ID !== '' && buildSettings.LOG_STREAM_SECRET !== ''
  return hasStreamKeys ? staticLoggerConfigs.kinesis : staticLoggerConfigs.disabled
}
