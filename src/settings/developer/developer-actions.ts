import {createRegistry} from '#/core/seam'

/** What the developer screen offers to do, in its order. */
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

/** Each part of the application provides its own. */
export const developerActions = createRegistry<DeveloperActions>('developerActions')
