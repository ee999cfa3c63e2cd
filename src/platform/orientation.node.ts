import type {Orientation, OrientationName} from './orientation.types'
import {createEmitter} from './subscription'

const changes = createEmitter<OrientationName>()

export const screen = {
  orientation: 'portrait' as OrientationName,
  isLocked: false,
  turn: (orientation: OrientationName) => {
    screen.orientation = orientation
    changes.emit(orientation)
  },
}

export const orientation: Orientation = {
  getCurrent: () => screen.orientation,
  onChange: changes.subscribe,
  lockPortrait: async () => void (screen.isLocked = true),
  unlock: async () => void (screen.isLocked = false),
}
