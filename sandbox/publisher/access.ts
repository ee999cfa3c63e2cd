/** The cookies that open the content storage. They tell themselves when they were given out. */
export function createAccess() {
  let expiredUntil = 0
  return {
    cookies: (downloadId: string) => [`Quillet-Download=${downloadId}`, `Quillet-Access=${Date.now()}`],
    opens: (cookies = '') => Number(/(?:^|;)\s*Quillet-Access=(\d+)/.exec(cookies)?.[1]) > expiredUntil,
    expireAll: () => void (expiredUntil = Date.now()),
  }
}

export type Access = ReturnType<typeof createAccess>
