import {createContext, useContext, useEffect} from 'react'
import {AccessibilityInfo, View, type ViewProps} from 'react-native'

import {isIos} from '#/core/device/device-facts'

interface Props extends ViewProps {
  /** An alert interrupts what is being said. */
  role: 'alert' | 'status'
  /** What it says, as far as it says anything. */
  text?: string
}

/** True where nothing is seen yet, such as on the next page. */
export const SilenceContext = createContext(false)

/** Screen readers say its text as soon as it is there. iPhones know no such places: they have to be told. */
export function Announcement({text, ...props}: Props) {
  const isSilent = useContext(SilenceContext)
  useEffect(() => {
    if (isIos() && text && !isSilent) AccessibilityInfo.announceForAccessibility(text)
  }, [text, isSilent])
  return <View collapsable={false} {...props} aria-live={props.role === 'alert' ? 'assertive' : 'polite'} />
}
