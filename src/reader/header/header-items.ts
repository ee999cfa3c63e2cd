import {type ComponentType, createElement} from 'react'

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

type Items = Readonly<Record<string, ComponentType<HeaderItemProps>>>

export const viewerHeaderComponentsLeft: Items = {
  back: ViewerHeaderBackButton,
  search: ViewerHeaderSearchButton,
  editionNavigation: ViewerEditionNavigationButton,
  logo: ViewerHeaderClientLogoReader,
  date: ViewerHeaderPublicationDateTitle,
  dateFirstPage: ViewerHeaderPublicationDateTitle,
}

export const viewerHeaderComponentsMiddle: Items = {
  logo: () => createElement(HeaderClientLogoMiddle),
  date: ViewerHeaderPublicationDateTitle,
  dateFirstPage: ViewerHeaderPublicationDateTitle,
  pageProgress: ViewerHeaderPageProgressTitle,
  logoWithSubtitle: ViewerHeaderMiddleLogoWithSubtitle,
}

export const viewerHeaderComponentsRight: Items = {
  close: ViewerHeaderCloseButton,
  search: ViewerHeaderSearchButton,
  editionNavigation: ViewerEditionNavigationButton,
  pageProgress: ViewerHeaderPageProgressTitle,
  tableOfContents: TableOfContentsButton,
  sharing: ViewerPdfShareButton,
}
