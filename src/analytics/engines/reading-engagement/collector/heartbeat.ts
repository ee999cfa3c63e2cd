import type {CollectorConfig} from './collector-config'

export const HEARTBEAT = 'heartBeat'

export const isHeartbeatEvent = ({eventOrigin}: {eventOrigin: string | null}) => eventOrigin === HEARTBEAT

/**
 * Reports the same view again at regular intervals while the user stays on it, so that its reading time is stored and sent. Stops
 * after a maximum number of repetitions.
 */
export function createHeartbeat<Call extends {eventOrigin: string | null}>(
  config: CollectorConfig,
  repeat: (call: Call) => void,
) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let count = 0
  return {
    start(call: Call) {
      clearTimeout(timer)
      count = isHeartbeatEvent(call) ? count + 1 : 0
      if (count >= config.EVENT_HEARTBEAT_COUNTER_MAX_VALUE) return
      timer = setTimeout(() => repeat({...call, eventOrigin: HEARTBEAT}), config.EVENT_HEARTBEAT_TIMEOUT)
    },
  }
}
