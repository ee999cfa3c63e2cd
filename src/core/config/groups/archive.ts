import {EArchiveType} from '#/core/config/kiosk-enums'

import {defaultPublicationCard, type FromTokens, type ListTitleConfig, type PublicationListConfig} from './publication-card'

/** The archive, and the date formats of the whole app. */
export interface ArchiveConfig {
  archive: {
    tabs: ArchiveTabConfig[]
    defaultTabIndex: number
    /** Whether the delete button shows the number of selected editions. */
    showNumberInDeleteButton: boolean
    categorySliderType: SliderType
    sliderHorizontalPadding: boolean
    header: {isSmallLogo: boolean; left: 'search' | 'empty'; middle: 'title' | 'logo' | 'empty'; right: ArchiveHeaderButton[]}
  }
  dateFormatting: DateFormatting
}

export type ArchiveHeaderButton = 'settings' | 'search' | 'delete'

/** Style of a tab strip. */
export type SliderType = 'bold' | 'pill' | 'underline'

export interface ArchiveTabConfig extends PublicationListConfig {
  type: EArchiveType
  /** If undefined, all editions are in one grid. */
  segmentation?: {
    type: 'none' | 'month' | 'year' | 'publicationTitlePosition'
    layout: 'grid' | 'lane'
    staticTitle?: string
    titleConfig?: ListTitleConfig
    laneCardWidth?: FromTokens<number>
  }
  backgroundColor?: FromTokens<string>
}

/** `date-fns` patterns. Names of days and months are in the app's language. */
interface DateFormatting {
  /** Used for the large main edition in the kiosk, and for saved articles, search results and shared texts. */
  mainPublicationDateFormat: string
  /** First label line of a publication card. */
  cpFooterFirstLineDateFormat: string
  /** Second label line of a publication card. */
  cpFooterSecondLineDateFormat: string
  /** For the sections screen and the reader's table of contents. */
  inEditionBottomDateFormat: string
  viewerDateFormatTablet: string
  viewerDateFormatPhone: string
  archiveMonthSegmentationFormat: string
  audioPlayerDateFormat: string
}

const createTab = (type: EArchiveType): ArchiveTabConfig => ({
  type,
  cardType: {...defaultPublicationCard},
  segmentation: {type: 'none', layout: 'grid'},
})

export const archiveDefaults: ArchiveConfig = {
  archive: {
    tabs: [
      createTab(EArchiveType.RECENT),
      createTab(EArchiveType.SUPPLEMENTS),
      createTab(EArchiveType.HORS_SERIES),
      createTab(EArchiveType.DOWNLOADED),
      createTab(EArchiveType.MAGAZINES),
    ],
    defaultTabIndex: 0,
    showNumberInDeleteButton: true,
    categorySliderType: 'bold',
    sliderHorizontalPadding: true,
    header: {isSmallLogo: false, left: 'empty', middle: 'title', right: ['delete']},
  },
  dateFormatting: {
    mainPublicationDateFormat: 'EEEE, d MMMM yyyy',
    cpFooterFirstLineDateFormat: 'EEEE,',
    cpFooterSecondLineDateFormat: 'd MMMM yyyy',
    inEditionBottomDateFormat: 'EEEE, d MMMM',
    viewerDateFormatTablet: 'EEEE, d MMMM',
    viewerDateFormatPhone: 'EEEE, d MMMM',
    archiveMonthSegmentationFormat: 'MMMM yyyy',
    audioPlayerDateFormat: 'EEE MMM d yyyy',
  },
}
