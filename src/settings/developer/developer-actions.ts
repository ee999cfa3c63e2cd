import {createRegistry} from '#/core/extension-points'

/** The buttons on the developer screen, in the order in which they are displayed. */
export const developerActionKeys = [
  'resetSurveyStatus',
  'resetState',
  'resetAppEventState',
  'resetOnDeviceWebappState',
  'resetDiscoveries',
  'archiveAll',
  'startPurge',
  'retryFailedConfirms',
  'sendLoggerEmail',
  'resetInAppMessagesState',
  'removeOldLogFile',
  'cleanLogFile',
  'triggerAutomaticDownload',
  'triggerDelayedAutomaticDownload',
  'triggerDelayedKill',
  'mailFolderStructure',
  'listLogFiles',
  'dedozIzUde',
  'delayedDedozIzUde',
  'deleteFCMToken',
] as const

export type DeveloperActions = Partial<Record<(typeof developerActionKeys)[number], () => unknown>>

/** The handlers of the buttons on the developer screen. Each feature registers its own. */
export const developerActions = createRegistry<DeveloperActions>('developerActions')
