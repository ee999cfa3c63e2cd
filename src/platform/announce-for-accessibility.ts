import {AccessibilityInfo} from 'react-native'

import type {Announce} from './announce-for-accessibility.types'

/** An iPhone would else drop it for what it says of the press. */
export const announceForAccessibility: Announce = text =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true})
