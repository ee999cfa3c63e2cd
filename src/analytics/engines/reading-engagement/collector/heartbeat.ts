import type {CollectorConfig} from './collector-config'

export const HEARTBEAT = 'heartBeat'

export const isHeartbeatEvent = ({eventOrigin}: {eventOrigin: string | null}) => eventOrigin === HEARTBEAT

/**
 * Reports the same view again at regular intervals while the user stays on it, so that its reading time is stored and sent. Stops
 * after a maximum number of repetitions.
 */
export function createHeartbeat<View extends {eventOrigin: string | null}>(
  config: CollectorConfig,
  repeat: (view: View) => void,
) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let count = 0
  return {
    start(view: View) {
      clearTimeout(timer)
      count = isHeartbeatEvent(view) ? count + 1 : 0
      if (count >= config.EVENT_HEARTBEAT_COUNTER_MAX_VALUE) return
      timer = setTimeout(() => repeat({...view, eventOrigin: HEARTBEAT}), config.EVENT_HEARTBEAT_TIMEOUT)
    },
  }
}
