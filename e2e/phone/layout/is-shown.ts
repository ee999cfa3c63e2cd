import type {ViewNode} from '../device/views'

/** Whether the system draws a view at all. */
export const isShown = ({kind}: ViewNode, {display, activityState, visible}: Record<string, unknown>) => {
  if (display === 'none') return false
  if (kind === 'RNSScreen') return activityState !== 0
  if (kind === 'RCTModalHostView') return visible !== false
  // Screens draw their own headers.
  return kind !== 'RNSScreenStackHeaderConfig'
}
