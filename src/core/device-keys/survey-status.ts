import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {ESurveyStatus} from '#/core/device-keys/survey-enums'
import {keyValueStore} from '#/platform/key-value-store'

const STATUS_KEY = `${ASYNC_STORAGE_PREFIX}_survey_status`
const TIMESTAMP_KEY = `${ASYNC_STORAGE_PREFIX}_survey_status_timestamp`

/** The user's answer to the rate-the-app survey. */
export const getSurveyStatus = async () =>
  ((await keyValueStore.getItem(STATUS_KEY)) as ESurveyStatus | null) ?? ESurveyStatus.NONE

/** When the user last chose "remind me later". */
export async function getSurveyStatusTimestamp() {
  const timestamp = await keyValueStore.getItem(TIMESTAMP_KEY)
  return timestamp === null ? undefined : new Date(timestamp)
}

export async function setSurveyStatus(status: ESurveyStatus) {
  const writes = [keyValueStore.setItem(STATUS_KEY, status)]
  if (status === ESurveyStatus.REMIND_ME_LATER) writes.push(keyValueStore.setItem(TIMESTAMP_KEY, new Date().toString()))
  await Promise.all(writes)
}

export const removeSurveyStatus = () => keyValueStore.multiRemove([STATUS_KEY, TIMESTAMP_KEY])
