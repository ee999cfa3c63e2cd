/**
 * Issues and checks the cookies that give access to the content storage. Each cookie contains the time when it was issued, so
 * `expireAll()` can invalidate all existing cookies.
 */
export function createAccess() {
  let expiredUntil = 0
  return {
    cookies: (downloadId: string) => [`Quillet-Download=${downloadId}`, `Quillet-Access=${Date.now()}`],
    opens: (cookies = '') => Number(/(?:^|;)\s*Quillet-Access=(\d+)/.exec(cookies)?.[1]) > expiredUntil,
    expireAll: () => void (expiredUntil = Date.now()),
  }
}

export type Access = ReturnType<typeof createAccess>
