import type {ViewNode} from '../device/views'

/** Returns whether the phone draws a view. */
export const isShown = ({kind}: ViewNode, {display, activityState, visible}: Record<string, unknown>) => {
  if (display === 'none') return false
  if (kind === 'RNSScreen') return activityState !== 0
  if (kind === 'RCTModalHostView') return visible !== false
  // The header of a native stack isn't drawn, because the app has its own headers.
  return kind !== 'RNSScreenStackHeaderConfig'
}
