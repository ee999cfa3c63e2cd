import type {Action} from '@reduxjs/toolkit'

import {type RequestScope, watchScope} from '#/backend/request-scope'
import {createUuid} from '#/platform/uuid'

const BEGIN_OF_TIME = Date.UTC(1582, 9, 15)

/**
 * Creates a version 1 UUID for a login or logout. Its timestamp tells the backend when the login or logout started. All other
 * parts are random.
 */
function createTimeUuid() {
  const time = (BigInt(Date.now() - BEGIN_OF_TIME) * 10_000n).toString(16).padStart(15, '0')
  const [, , , clock, node = ''] = createUuid().split('-')
  // An odd first byte marks the node id as random, not as a MAC address.
  const randomNode = node[0] + (parseInt(node[1] ?? '', 16) | 1).toString(16) + node.slice(2)
  return [time.slice(7), time.slice(3, 7), `1${time.slice(0, 3)}`, clock, randomNode].join('-')
}

interface Journey {
  isStillWanted: () => boolean
  waiting?: Action
}

/**
 * Stores the ids of all login or logout attempts since the app was started. A redirect URL with an unknown id is ignored, because
 * it wasn't requested by this app.
 */
function createJourneys(scope: RequestScope) {
  const started = new Map<string, Journey>()
  return {
    /** `waiting` is the action to dispatch after the login. */
    start(waiting?: Action) {
      const id = createTimeUuid()
      started.set(id, {isStillWanted: watchScope(scope), waiting})
      return id
    },
    has: (id: string) => Boolean(started.get(id)?.isStillWanted()),
    getWaitingAction: (id: string) => started.get(id)?.waiting,
  }
}

export const loginJourneys = createJourneys('title')
export const logoutJourneys = createJourneys('reader')
