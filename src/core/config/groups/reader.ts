import {type EManifestFormat, EReadingFormat} from '#/core/config/reading-formats'

import type {SliderType} from './archive'
import {EEnrichmentHorizontalPosition, EEnrichmentVerticalPosition} from './enrichment'
import type {FolviaConfig} from './kiosk'
import type {FromTokens} from './publication-card'

/** The edition reader, reading formats, reading preferences and read-aloud. */
export interface ReaderConfig {
  reader: {
    header: {
      base: ReaderHeaderSlots
      /** All overrides whose `specifier` matches are applied in this order. Each replaces slots of the base header. */
      overrides: ReaderHeaderOverride[]
      /** Whether small screens hide the label of the back button. */
      truncateBackButtonOnSmallerScreens: boolean
      /** Space on each side of the header title. */
      titleHorizontalMarginForFullButtons: number
      logoWithSubtitleOptions: {
        publicationTitlePosition: number
        subtitle?: string
        dateFormat?: string
        color?: FromTokens<string>
      }[]
    }
    categorySections: {
      showSlider: boolean
      sliderType: SliderType
      sliderHorizontalPadding: boolean
      /** Whether the page progress in the header includes the name of the section. */
      showInPageProgress: boolean
      pageProgressSeparator: string
      animateReplicaSlider: boolean
    }
    /**
     * Sources of the URLs for sharing, separately for digital and printed editions. "profileShareUrl" is provided by the backend.
     */
    shareUrlSources: {digital: ShareUrlSource[]; print: ShareUrlSource[]}
    enrichment: {
      enabled: boolean
      verticalPosition: EEnrichmentVerticalPosition
      horizontalPosition: EEnrichmentHorizontalPosition
    }
    progressBar: ProgressBarType
    /**
     * For supplements that consist of HTML pages. If false, a link to another page of the supplement opens that page in the
     * reader. If true, the current page loads the link itself.
     */
    htmlBundleHorsSeriesSupportTwoLayerNavigation: boolean
    mediaPlaybackRequiresUserAction: boolean
    replicaPageFooter?: {phone?: {actions?: ReplicaFooterAction[]}; tablet?: {actions?: ReplicaFooterAction[]}}
    /** Advertising leaflets after the last page. If `publicationTitlePositions` is undefined, all publications have them. */
    folviaLastPage?: {folviaConfig?: FolviaConfig; publicationTitlePositions?: number[]}
  }
  sections: {
    /** Whether tapping the logo in the header returns to the first page. */
    goBackToFirstPage: boolean
    showProgress: boolean
    header: {left: 'logo' | 'empty'; middle: 'logo' | 'empty'; isSmallLogo: boolean}
  }
  readingFormat: {
    availableFormats: EReadingFormat[]
    preferredFormat: EReadingFormat
    /** Whether the user can choose the format. Only used if there are several available formats. */
    allowReaderConfiguration: boolean
  }
  readingPreferences: {
    /** Whether users can choose at which page editions open: the first one or the last one read. */
    allowReadingBehaviourModifications: boolean
    allowLandscapeDualPageModeModifications: boolean
    defaultLandscapeDualPageMode: boolean
  }
  textToSpeech: {
    isEnabled: {ios: boolean; android: boolean; kindle: boolean}
    /** Read-aloud is disabled if this is empty. */
    defaultLanguage: string
    useWhenOffline: boolean
    useWhenNoAudioInManifest: boolean
    /** Read-aloud is only available on Android API levels above this one. */
    versionLockAndroidVoiceOver: number
  }
}

export type ProgressBarType = 'continuous' | 'stepper' | 'none'

export type ShareUrlSource = 'profileShareUrl' | 'contentMetadata'
export type ReplicaFooterAction = 'sharing' | 'editionNavigation'

type EditionDate = 'date' | 'dateFirstPage'

/** The items that each slot of the header can have. */
export interface ReaderHeaderSlots {
  left: ('back' | 'search' | 'editionNavigation' | 'logo' | EditionDate)[]
  middle: ('logo' | 'logoWithSubtitle' | 'pageProgress' | EditionDate)[]
  right: ('close' | 'search' | 'editionNavigation' | 'pageProgress' | 'tableOfContents' | 'sharing' | RegisteredHeaderItem)[]
}

/** Header buttons that other features provide. */
export type RegisteredHeaderItem = 'bookmark'

export interface ReaderHeaderOverride {
  /** Undefined members match everything. */
  specifier: {
    deviceType?: 'phone' | 'tablet'
    publicationFormat?: EManifestFormat
    publicationTitlePositions?: number[]
  }
  headerConfig?: Partial<ReaderHeaderSlots>
}

export const readerDefaults: ReaderConfig = {
  reader: {
    header: {
      base: {left: ['back'], middle: ['pageProgress'], right: ['editionNavigation']},
      overrides: [
        {
          specifier: {deviceType: 'tablet'},
          headerConfig: {left: ['back', 'dateFirstPage'], middle: [], right: ['pageProgress', 'editionNavigation']},
        },
      ],
      truncateBackButtonOnSmallerScreens: true,
      titleHorizontalMarginForFullButtons: 100,
      logoWithSubtitleOptions: [],
    },
    categorySections: {
      showSlider: false,
      sliderType: 'bold',
      sliderHorizontalPadding: true,
      showInPageProgress: true,
      pageProgressSeparator: '•',
      animateReplicaSlider: false,
    },
    shareUrlSources: {digital: [], print: []},
    enrichment: {
      enabled: true,
      verticalPosition: EEnrichmentVerticalPosition.BOTTOM,
      horizontalPosition: EEnrichmentHorizontalPosition.RIGHT,
    },
    progressBar: 'continuous',
    htmlBundleHorsSeriesSupportTwoLayerNavigation: false,
    mediaPlaybackRequiresUserAction: true,
  },
  sections: {goBackToFirstPage: true, showProgress: true, header: {left: 'logo', middle: 'empty', isSmallLogo: false}},
  readingFormat: {
    availableFormats: [EReadingFormat.REPLICA],
    preferredFormat: EReadingFormat.REPLICA,
    allowReaderConfiguration: false,
  },
  readingPreferences: {
    allowReadingBehaviourModifications: false,
    allowLandscapeDualPageModeModifications: true,
    defaultLandscapeDualPageMode: true,
  },
  textToSpeech: {
    isEnabled: {ios: false, android: false, kindle: false},
    defaultLanguage: '',
    useWhenOffline: true,
    useWhenNoAudioInManifest: true,
    versionLockAndroidVoiceOver: 25,
  },
}
