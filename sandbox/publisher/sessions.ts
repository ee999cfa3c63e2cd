import {createHash, randomUUID} from 'node:crypto'

/**
 * Settings of the simulated session service. Most of them are part of its response when the app opens a session. Tests change
 * them through `/sandbox/reader`.
 */
export interface SessionValues {
  Developer: boolean
  Preview: boolean
  Technical: boolean
  LinkToAppStore: string
  AskForUpdate: boolean
  ForceUpdate: boolean
  RateMyAppDisplayProbability: number
  ExpiresInSeconds: number
  /** The server ends the session after this time. The app only knows `ExpiresInSeconds`, which may be longer. */
  EndsAfterSeconds: number
  /** Overrides the backend's usual URL. */
  ApiUrl: string
}

const usualFacts: SessionValues = {
  Developer: false,
  Preview: false,
  Technical: false,
  LinkToAppStore: '',
  AskForUpdate: false,
  ForceUpdate: false,
  RateMyAppDisplayProbability: 0,
  ExpiresInSeconds: 3600,
  EndsAfterSeconds: 1800,
  ApiUrl: '',
}

/** Derives the user id from the device, so that it survives a restart of the server. */
const userOf = (deviceReference: string) =>
  100_000 + (createHash('md5').update(deviceReference).digest().readUInt32BE() % 900_000)

export function createSessions() {
  let endedUntil = 0
  let facts = usualFacts
  /** Signing in replaces the user id of a device. Maps each replaced id to the new one. */
  const followers = new Map<number, number>()
  const findLatest = (user: number): number => (followers.has(user) ? findLatest(followers.get(user)!) : user)
  return {
    facts: () => facts,
    change: (changed: Partial<SessionValues>) => (facts = {...facts, ...changed}),
    open(userId: number, deviceReference: string) {
      const user = findLatest(userId || userOf(deviceReference))
      return {userId: user, sessionId: `${user}-${Date.now()}-${randomUUID().slice(0, 8)}`}
    },
    /**
     * Returns whether the session is valid. Its id contains the user and the start time, so sessions survive a restart of the
     * server.
     */
    holds(userId: unknown, sessionId: unknown) {
      const [user, began] = String(sessionId).split('-')
      const end = Number(began) + facts.EndsAfterSeconds * 1000
      return user === String(userId) && !followers.has(Number(user)) && Number(began) > endedUntil && Date.now() < end
    },
    /** Signing in creates a new user id and ends the current session. */
    signIn: (user: number) => void followers.set(user, user + 1_000_000),
    endAll: () => void (endedUntil = Date.now()),
  }
}

export type Sessions = ReturnType<typeof createSessions>
