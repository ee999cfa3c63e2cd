import {AccessibilityInfo} from 'react-native'

import type {Announce} from './announce-for-accessibility.types'

/** Without `queue`, iOS drops the text if VoiceOver is still announcing the pressed button. */
export const announceForAccessibility: Announce = text =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true})
