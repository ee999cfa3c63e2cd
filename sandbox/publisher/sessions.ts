import {createHash, randomUUID} from 'node:crypto'

/** What the next session says about its reader; journeys change it through /sandbox/reader. */
export interface ReaderFacts {
  Developer: boolean
  Preview: boolean
  Technical: boolean
  LinkToAppStore: string
  AskForUpdate: boolean
  ForceUpdate: boolean
  RateMyAppDisplayProbability: number
  ExpiresInSeconds: number
  /** The session is over then, whatever was promised. */
  EndsAfterSeconds: number
  /** The backend's address where it isn't written as usual. */
  ApiUrl: string
}

const usualFacts: ReaderFacts = {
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

/** A device keeps its user, also when this server was started anew in between. */
const userOf = (deviceReference: string) =>
  100_000 + (createHash('md5').update(deviceReference).digest().readUInt32BE() % 900_000)

export function createSessions() {
  let endedUntil = 0
  let facts = usualFacts
  /** Users of devices on which somebody has signed in since, each with the one who came after. */
  const followers = new Map<number, number>()
  const findLatest = (user: number): number => (followers.has(user) ? findLatest(followers.get(user)!) : user)
  return {
    facts: () => facts,
    change: (changed: Partial<ReaderFacts>) => (facts = {...facts, ...changed}),
    open(userId: number, deviceReference: string) {
      const user = findLatest(userId || userOf(deviceReference))
      return {userId: user, sessionId: `${user}-${Date.now()}-${randomUUID().slice(0, 8)}`}
    },
    /** A session tells by itself whose it is and when it began, so it outlives a restart of this server. */
    holds(userId: unknown, sessionId: unknown) {
      const [user, began] = String(sessionId).split('-')
      const end = Number(began) + facts.EndsAfterSeconds * 1000
      return user === String(userId) && !followers.has(Number(user)) && Number(began) > endedUntil && Date.now() < end
    },
    /** Who signs in is another user from then on, and the session is over. */
    signIn: (user: number) => void followers.set(user, user + 1_000_000),
    endAll: () => void (endedUntil = Date.now()),
  }
}

export type Sessions = ReturnType<typeof createSessions>
