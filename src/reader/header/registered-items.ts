import type {ComponentType} from 'react'

import type {RegisteredHeaderItem} from '#/core/config/groups/reader'
import {createRegistry} from '#/core/extension-points'

import type {HeaderItemProps} from './item.types'

interface RegisteredItem {
  /** The item's name in the configuration. */
  name: RegisteredHeaderItem
  load: () => Promise<{default: ComponentType<HeaderItemProps>}>
}

/** Items for the right side of the reader's header, registered by other features. */
export const viewerHeaderItems = createRegistry<RegisteredItem>('viewerHeaderItems')
