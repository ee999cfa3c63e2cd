export interface InAppMessage {
  Id: string
  Title: string
  Body: string
  ImageUrl?: string
  CtaButtonLabel?: string
  CtaUrl?: string
}

/** What the publisher knows of its readers' devices, and what it has to say inside the application. */
export function createMessages() {
  const devices = new Map<string, Record<string, unknown>>()
  let current: InAppMessage[] = []
  return {
    register: (reference: string, registration: Record<string, unknown>) =>
      void devices.set(reference, {...registration, at: new Date().toISOString()}),
    getDevices: () => [...devices.values()],
    getCurrent: () => current,
    publish: (next: InAppMessage[]) => void (current = next),
  }
}

export type Messages = ReturnType<typeof createMessages>
