import {AccessibilityInfo} from 'react-native'

import type {Announce} from './announce.types'

/** An iPhone would else drop it for what it says of the press. */
export const announce: Announce = text => AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue: true})
