import {isAndroid} from '#/core/device/device-facts'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

import {LOG_VERSION, type LoggerConfig, type Transporter} from './logger-config'
import {NAMESPACES_ACTIONS} from './namespaces'

const logLevels = Object.keys(NAMESPACES_ACTIONS).map(namespace => ({logLevel: 'info' as const, namespace}))

/** Where an emulator, or a device in the office network, finds the development machine. */
const developmentMachine = () => {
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
    httpPost: {host: `http://${developmentMachine()}:1080/logs`},
  },
  console: {version: LOG_VERSION, transporter: 'console', logLevels},
  testing: {version: LOG_VERSION, transporter: 'testing', logLevels},
  devHost: {version: LOG_VERSION, transporter: 'devHost', logLevels},
}

/** The remote stream needs the keys that a release build brings along; without them nothing leaves a device. */
export function startConfig(isDeveloping: boolean) {
  if (device.isEmulator || isDeveloping) return staticLoggerConfigs.console
  const hasStreamKeys = buildSettings.LOG_STREAM_KEY_ID !== '' && buildSettings.LOG_STREAM_SECRET !== ''
  return hasStreamKeys ? staticLoggerConfigs.kinesis : staticLoggerConfigs.disabled
}
