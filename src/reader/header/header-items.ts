import {type ComponentType, createElement} from 'react'

import type {RegisteredHeaderItem, ReaderHeaderSlots} from '#/core/config/groups/reader'
import {TableOfContentsButton} from '#/reader/contents/TableOfContentsButton'
import {ViewerEditionNavigationButton} from '#/reader/footer/ViewerEditionNavigationButton'
import {ViewerPdfShareButton} from '#/reader/footer/ViewerPdfShareButton'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import type {HeaderItemProps} from './item.types'
import {ViewerHeaderBackButton, ViewerHeaderCloseButton} from './leave-buttons'
import {ViewerHeaderPageProgressTitle} from './PageProgress'
import {ViewerHeaderClientLogoReader} from './ViewerHeaderClientLogoReader'
import {ViewerHeaderMiddleLogoWithSubtitle} from './ViewerHeaderMiddleLogoWithSubtitle'
import {ViewerHeaderPublicationDateTitle} from './ViewerHeaderPublicationDateTitle'
import {ViewerHeaderSearchButton} from './ViewerHeaderSearchButton'

type Items<Slot extends keyof ReaderHeaderSlots> = Readonly<
  Record<Exclude<ReaderHeaderSlots[Slot][number], RegisteredHeaderItem>, ComponentType<HeaderItemProps>>
>

export const viewerHeaderComponentsLeft: Items<'left'> = {
  back: ViewerHeaderBackButton,
  search: ViewerHeaderSearchButton,
  editionNavigation: ViewerEditionNavigationButton,
  logo: ViewerHeaderClientLogoReader,
  date: ViewerHeaderPublicationDateTitle,
  dateFirstPage: ViewerHeaderPublicationDateTitle,
}

export const viewerHeaderComponentsMiddle: Items<'middle'> = {
  logo: () => createElement(HeaderClientLogoMiddle),
  date: ViewerHeaderPublicationDateTitle,
  dateFirstPage: ViewerHeaderPublicationDateTitle,
  pageProgress: ViewerHeaderPageProgressTitle,
  logoWithSubtitle: ViewerHeaderMiddleLogoWithSubtitle,
}

export const viewerHeaderComponentsRight: Items<'right'> = {
  close: ViewerHeaderCloseButton,
  search: ViewerHeaderSearchButton,
  editionNavigation: ViewerEditionNavigationButton,
  pageProgress: ViewerHeaderPageProgressTitle,
  tableOfContents: TableOfContentsButton,
  sharing: ViewerPdfShareButton,
}
