import {createHmac} from 'node:crypto'

/** What each token opens on the newspaper's site. */
export const tokenNames: Record<string, string> = {'ZKM/newsContent': 'newsContent', 'ZKM/puzzles': 'puzzles'}

const DAY = 24 * 60 * 60
const sign = (text: string) => createHmac('sha256', 'the sandbox keeps no secrets').update(text).digest('base64url').slice(0, 22)

/** Tokens tell themselves for what and how long they hold, so they outlive a restart of this server. */
export function createTokens() {
  let lifetimeSeconds = DAY
  let endedUntil = 0
  return {
    setLifetime: (seconds: number) => void (lifetimeSeconds = seconds),
    /** All tokens given out so far open nothing any more. */
    endAll: () => void (endedUntil = Date.now()),
    issue(tokenName: string, subscriptionId: number) {
      const expiresIn = Math.floor(Date.now() / 1000) + lifetimeSeconds
      const facts = [tokenName, subscriptionId, Date.now(), expiresIn].join('.')
      return {token: `${facts}.${sign(facts)}`, expiresIn}
    },
    opens(token: string, tokenName: string) {
      const [name, reader, given, expires, signature] = token.split('.')
      const isGenuine = signature === sign([name, reader, given, expires].join('.'))
      return isGenuine && name === tokenName && Number(given) > endedUntil && Number(expires) > Date.now() / 1000
    },
  }
}

export type Tokens = ReturnType<typeof createTokens>
