import type {ViewNode} from '../device/views'

/** Whether the system draws a view. */
export const isShown = ({kind}: ViewNode, {display, activityState, visible}: Record<string, unknown>) => {
  if (display === 'none') return false
  if (kind === 'RNSScreen') return activityState !== 0
  if (kind === 'RCTModalHostView') return visible !== false
  // The app draws its own headers.
  return kind !== 'RNSScreenStackHeaderConfig'
}
