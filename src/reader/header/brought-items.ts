import type {ComponentType} from 'react'

import {createGathering} from '#/core/seam'

import type {HeaderItemProps} from './item.types'

interface BroughtItem {
  /** As the title's configuration lists it. */
  name: string
  load: () => Promise<{default: ComponentType<HeaderItemProps>}>
}

/** Items at the right of the reader's header that other parts bring. */
export const viewerHeaderItems = createGathering<BroughtItem>('viewerHeaderItems')
