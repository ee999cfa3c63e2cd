import {createHmac} from 'node:crypto'

/** Maps the resource in the URL of a token request to the name of the returned token. */
export const tokenNames: Record<string, string> = {'ZKM/newsContent': 'newsContent', 'ZKM/puzzles': 'puzzles'}

const DAY = 24 * 60 * 60
const sign = (text: string) => createHmac('sha256', 'the sandbox keeps no secrets').update(text).digest('base64url').slice(0, 22)

/** Issues and verifies access tokens. They contain their purpose and expiry time, so they survive a restart of the server. */
export function createTokens() {
  let lifetimeSeconds = DAY
  let endedUntil = 0
  return {
    setLifetime: (seconds: number) => void (lifetimeSeconds = seconds),
    /** Invalidates all tokens issued so far. */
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
