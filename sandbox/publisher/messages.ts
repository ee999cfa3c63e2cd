/**
 * Keeps registered devices and the current in-app messages in memory, separately for each call of
 * `createMessages`, so a restart empties both.
 */
export interface InAppMessage {
  Id: string
  Title: string
  Body: string
  ImageUrl?: string
  CtaButtonLabel?: string
  CtaUrl?: string
}

/** Stores the registered devices and the current in-app messages. */
export function createMessages() {
  const devices = new Map<string, Record<string, unknown>>()
  let current: InAppMessage[] = []
  return {
    // Registering a known reference again replaces its entry. `at` comes after the spread, so it
    // wins over a field of that name in the registration.
    register: (reference: string, registration: Record<string, unknown>) =>
      void devices.set(reference, {...registration, at: new Date().toISOString()}),
    getDevices: () => [...devices.values()],
    getCurrent: () => current,
    publish: (next: InAppMessage[]) => void (current = next),
  }
}

export type Messages = ReturnType<typeof createMessages>
