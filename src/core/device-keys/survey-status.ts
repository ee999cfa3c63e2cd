import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {ESurveyStatus} from '#/core/device-keys/survey-enums'
import {keyValueStore} from '#/platform/key-value-store'

const STATUS = `${ASYNC_STORAGE_PREFIX}_survey_status`
const TIME = `${ASYNC_STORAGE_PREFIX}_survey_status_timestamp`

/** The user's answer to the rate-the-app survey. */
export const getSurveyStatus = async () => ((await keyValueStore.getItem(STATUS)) as ESurveyStatus | null) ?? ESurveyStatus.NONE

/** When the user last chose "remind me later". */
export async function getSurveyStatusTimestamp() {
  const stored = await keyValueStore.getItem(TIME)
  return stored === null ? undefined : new Date(stored)
}

export async function setSurveyStatus(status: ESurveyStatus) {
  const writes = [keyValueStore.setItem(STATUS, status)]
  if (status === ESurveyStatus.REMIND_ME_LATER) writes.push(keyValueStore.setItem(TIME, new Date().toString()))
  await Promise.all(writes)
}

export const removeSurveyStatus = () => keyValueStore.multiRemove([STATUS, TIME])
