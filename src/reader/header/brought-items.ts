import type {ComponentType} from 'react'

import type {BroughtHeaderItem} from '#/core/config/groups/reader'
import {createRegistry} from '#/core/seam'

import type {HeaderItemProps} from './item.types'

interface BroughtItem {
  /** As the title's configuration lists it. */
  name: BroughtHeaderItem
  load: () => Promise<{default: ComponentType<HeaderItemProps>}>
}

/** Items at the right of the reader's header that other parts bring. */
export const viewerHeaderItems = createRegistry<BroughtItem>('viewerHeaderItems')
