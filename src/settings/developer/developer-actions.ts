import {createRegistry} from '#/core/extension-points'

/** The actions on the developer screen, in their order. */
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

/** Each feature provides its own actions. */
export const developerActions = createRegistry<DeveloperActions>('developerActions')
