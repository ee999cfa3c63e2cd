import {AccessibilityInfo} from 'react-native'

import type {Announce} from './announce-for-accessibility.types'

/** Without `queue`, iOS drops the text if VoiceOver is still reading another one, such as the label of the pressed button. */
export const announceForAccessibility: Announce = text =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true})
