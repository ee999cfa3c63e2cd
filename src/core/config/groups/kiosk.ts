import {EKioskPublicationType} from '#/core/config/kiosk-words'
import {isTablet} from '#/core/device/device-facts'

import {defaultPublicationCard, type FromTokens, type ListTitleConfig, type PublicationListConfig} from './publication-card'

/** The kiosk, its sliders and the cards of all editions. */
export interface KioskConfig {
  kiosk: {
    /** Top to bottom. */
    sliders: KioskSliderConfig[]
    /** Offer the newer version of a downloaded edition; updating archives the old one first. */
    showEditionVersionUpdate: boolean
    /** Show the newest main edition large beside the sliders. */
    showMainPublicationComponent: boolean
    mainPublicationSubtitleContent: 'publicationDate' | 'publicationName'
    nbRecentPublicationsToDisplay: number
    nbHorsSeriesPublicationsToDisplay: number
    nbMagazinePublicationsToDisplay: number
    nbSpotlightPublicationsToDisplay: number
    /** Names of the publications that count as magazines. */
    magazine: {titles: string[]}
    banner: {isActive: boolean}
    readingFormatBanner: {isActive: boolean}
    showLoginBanner?: boolean
    /** Sliders size each cover by its own aspect ratio. */
    smartSliders?: boolean
  }
  publicationCard: {
    headerHeight: number
    /** Width over height of covers. */
    aspectRatio: number
  }
}

export interface KioskSliderConfig extends PublicationListConfig {
  type: EKioskPublicationType
  cardWidth?: FromTokens<number>
  /** No truncation and no see-all card. */
  infiniteScroll?: boolean
  showMoreButton?: boolean
  /** Archive tab behind the see-all card, else the one of the same type. */
  archiveTabIndexToNavigate?: number
  spotlightFirstCard?: {cardWidth: FromTokens<number>; label: string}
  titleConfig?: ListTitleConfig
  folviaConfig?: FolviaConfig
}

/** The leaflet product's widget. */
export interface FolviaConfig {
  androidUrl: string
  iosUrl: string
  defaultRegion: string
  /** Translation key. */
  title?: string
  authTokenResource?: string
}

export const spotlightCardWidth: FromTokens<number> = tokens =>
  isTablet() ? tokens.SizePublicationCardWidthPrimitivesXl : tokens.SizePublicationCardWidthPrimitivesL

export const mediumCardWidth: FromTokens<number> = tokens => tokens.SizePublicationCardWidthPrimitivesM

export const kioskDefaults: KioskConfig = {
  kiosk: {
    sliders: [
      {type: EKioskPublicationType.SPOTLIGHT, cardWidth: spotlightCardWidth, cardType: defaultPublicationCard},
      {type: EKioskPublicationType.SUPPLEMENTS, cardWidth: mediumCardWidth, cardType: defaultPublicationCard},
      {type: EKioskPublicationType.RECENT, cardWidth: mediumCardWidth, cardType: defaultPublicationCard},
    ],
    showEditionVersionUpdate: false,
    showMainPublicationComponent: true,
    mainPublicationSubtitleContent: 'publicationDate',
    nbRecentPublicationsToDisplay: 7,
    nbHorsSeriesPublicationsToDisplay: 10,
    nbMagazinePublicationsToDisplay: 7,
    nbSpotlightPublicationsToDisplay: 10,
    magazine: {titles: []},
    banner: {isActive: false},
    readingFormatBanner: {isActive: false},
  },
  publicationCard: {headerHeight: 48.5, aspectRatio: 0.75},
}
