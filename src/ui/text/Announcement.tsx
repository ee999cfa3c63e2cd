import {createContext, useContext, useEffect} from 'react'
import {AccessibilityInfo, View, type ViewProps} from 'react-native'

import {isIos} from '#/core/device/device-info'

interface Props extends ViewProps {
  /** "alert" interrupts what the screen reader is saying. */
  role: 'alert' | 'status'
  /** The text of the children. */
  text?: string
}

/** True inside content that isn't visible yet, such as the next page. Nothing is announced there. */
export const SilenceContext = createContext(false)

/**
 * Screen readers announce the text of the children when it appears. iOS has no live regions, so `text` is passed to VoiceOver
 * there.
 */
export function Announcement({text, ...props}: Props) {
  const isSilent = useContext(SilenceContext)
  useEffect(() => {
    if (isIos() && text && !isSilent) AccessibilityInfo.announceForAccessibility(text)
  }, [text, isSilent])
  // `isSilent` isn't needed for this live region, because screen readers ignore it while its content isn't visible.
  return <View collapsable={false} {...props} aria-live={props.role === 'alert' ? 'assertive' : 'polite'} />
}
