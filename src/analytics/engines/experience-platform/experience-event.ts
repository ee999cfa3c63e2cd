import {errorToLogEntry} from '#/core/logging/error-entry'
import {getLogger} from '#/core/logging/logger'
import {experiencePlatform} from '#/platform/experience-platform'

import type {Dimensions} from './dimensions'

const logger = getLogger('ADOBE ANALYTICS')

const serializeValue = (value: unknown) => {
  try {
    return value === undefined || value === null ? '' : String(value)
  } catch {
    return ''
  }
}

const serializeContextData = (dimensions: Dimensions): Record<string, string> =>
  Object.fromEntries(Object.entries(dimensions).map(([name, value]) => [name, serializeValue(value)]))

/** Returns the event in the platform's data model. `_zkm` contains the publisher's own fields. */
const createEventData = (kind: 'state' | 'action', name: string, dimensionContainer: Record<string, string>) =>
  kind === 'action'
    ? {_zkm: {dimensionContainer, eventContainer: {[name]: '1'}}}
    : {
        eventType: 'web.webpagedetails.pageViews',
        web: {webPageDetails: {name, pageViews: {value: 1}}},
        _zkm: {dimensionContainer},
      }

/** Sends a screen view (`state`) or a user action (`action`). */
export async function sendExperienceEvent(kind: 'state' | 'action', name: string, dimensions: Dimensions) {
  try {
    await experiencePlatform.sendEvent({xdmData: createEventData(kind, name, serializeContextData(dimensions))})
  } catch (error) {
    logger.error({
      action: 'Send experience event',
      message: 'There was an error sending the experience event',
      error: errorToLogEntry(error),
    })
  }
}
