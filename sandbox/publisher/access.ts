/**
 * The cookies that give access to the content storage. They contain the time when they were issued, so that all earlier ones can
 * be invalidated.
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
