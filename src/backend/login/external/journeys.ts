import type {Action} from '@reduxjs/toolkit'

import {type Asker, watchScope} from '#/backend/request-scope'
import {createUuid} from '#/platform/uuid'

const BEGIN_OF_TIME = Date.UTC(1582, 9, 15)

/** A UUID of version 1: the backend reads from it when the journey began. All but the time is random. */
function createTimeUuid() {
  const time = (BigInt(Date.now() - BEGIN_OF_TIME) * 10_000n).toString(16).padStart(15, '0')
  const [, , , clock, node = ''] = createUuid().split('-')
  // The odd first byte says that this is no device's address.
  const randomNode = node[0] + (parseInt(node[1] ?? '', 16) | 1).toString(16) + node.slice(2)
  return [time.slice(7), time.slice(3, 7), `1${time.slice(0, 3)}`, clock, randomNode].join('-')
}

interface Journey {
  isStillWanted: () => boolean
  waiting?: Action
}

/** The journeys of one kind that began in this run; a link that names another was made by somebody else, or for him. */
function createJourneys(asker: Asker) {
  const started = new Map<string, Journey>()
  return {
    /** `waiting` goes on once the journey has led to its end. */
    start(waiting?: Action) {
      const id = createTimeUuid()
      started.set(id, {isStillWanted: watchScope(asker), waiting})
      return id
    },
    has: (id: string) => Boolean(started.get(id)?.isStillWanted()),
    findWaiting: (id: string) => started.get(id)?.waiting,
  }
}

export const loginJourneys = createJourneys('title')
export const logoutJourneys = createJourneys('reader')
