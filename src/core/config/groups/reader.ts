import {type EManifestFormat, EReadingFormat} from '#/core/config/reading-formats'

import type {SliderType} from './archive'
import {EEnrichmentHorizontalPosition, EEnrichmentVerticalPosition} from './enrichment'
import type {FolviaConfig} from './kiosk'
import type {FromTokens} from './publication-card'

/** The edition reader, reading formats and habits, and read-aloud. */
export interface ReaderConfig {
  reader: {
    header: {
      base: ReaderHeaderSlots
      /** Every override whose specifier matches lays its slots over the base, in list order. */
      overrides: ReaderHeaderOverride[]
      /** The back button shows its label on large screens only. */
      truncateBackButtonOnSmallerScreens: boolean
      /** The header title is the screen's width less twice this. */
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
      /** The page progress in the header names the section. */
      showInPageProgress: boolean
      pageProgressSeparator: string
      animateReplicaSlider: boolean
    }
    /** Where share addresses come from, by format; "profileShareUrl" is the backend's. */
    shareUrlSources: {digital: ShareUrlSource[]; print: ShareUrlSource[]}
    enrichment: {
      enabled: boolean
      verticalPosition: EEnrichmentVerticalPosition
      horizontalPosition: EEnrichmentHorizontalPosition
    }
    progressBar: ProgressBarType
    /** Else a link of a web-view supplement to a page of the same edition opens that page through the reader. */
    htmlBundleHorsSeriesSupportTwoLayerNavigation: boolean
    mediaPlaybackRequiresUserAction: boolean
    replicaPageFooter?: {phone?: {actions?: ReplicaFooterAction[]}; tablet?: {actions?: ReplicaFooterAction[]}}
    /** Leaflets behind the last page; of every title, unless some are named. */
    folviaLastPage?: {folviaConfig?: FolviaConfig; publicationTitlePositions?: number[]}
  }
  sections: {
    /** Tapping the header logo returns to the first page. */
    goBackToFirstPage: boolean
    showProgress: boolean
    header: {left: 'logo' | 'empty'; middle: 'logo' | 'empty'; isSmallLogo: boolean}
  }
  readingFormat: {
    availableFormats: EReadingFormat[]
    preferredFormat: EReadingFormat
    /** Counts only with more than one available format. */
    allowReaderConfiguration: boolean
  }
  readingPreferences: {
    /** The reader may turn off reading on where one left off. */
    allowReadingBehaviourModifications: boolean
    allowLandscapeDualPageModeModifications: boolean
    defaultLandscapeDualPageMode: boolean
  }
  textToSpeech: {
    isEnabled: {ios: boolean; android: boolean; kindle: boolean}
    /** Without a language there is no read-aloud. */
    defaultLanguage: string
    useWhenOffline: boolean
    useWhenNoAudioInManifest: boolean
    /** Read-aloud needs a system version above this. */
    versionLockAndroidVoiceOver: number
  }
}

export type ProgressBarType = 'continuous' | 'stepper' | 'none'

export type ShareUrlSource = 'profileShareUrl' | 'contentMetadata'
export type ReplicaFooterAction = 'sharing' | 'editionNavigation'

type EditionDate = 'date' | 'dateFirstPage'

/** What each place may hold. */
export interface ReaderHeaderSlots {
  left: ('back' | 'search' | 'editionNavigation' | 'logo' | EditionDate)[]
  middle: ('logo' | 'logoWithSubtitle' | 'pageProgress' | EditionDate)[]
  right: ('close' | 'search' | 'editionNavigation' | 'pageProgress' | 'tableOfContents' | 'sharing' | BroughtHeaderItem)[]
}

/** Another part than the reader brings it. */
export type BroughtHeaderItem = 'bookmark'

export interface ReaderHeaderOverride {
  /** A member that isn't set matches everything. */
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
