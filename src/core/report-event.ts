type Receiver = (event: string, parameters?: Record<string, unknown>) => void

const early: Parameters<Receiver>[] = []
let receiver: Receiver = (...call) => void early.push(call)

/** Reports an event from code that lies below the analytics; never blocks or fails its caller. */
export const reportEvent: Receiver = (event, parameters) => receiver(event, parameters)

/** The analytics hub takes over here, with the events that came before it. */
export function receiveEvents(next: Receiver) {
  receiver = next
  for (const call of early.splice(0)) next(...call)
}
