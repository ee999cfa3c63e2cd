import type {DesignTokens} from '#title/theme/tokens'

/** A value computed from the design tokens of the current theme. */
export type FromTokens<Value> = (tokens: DesignTokens) => Value

/** Style of a publication card. */
export interface PublicationCardType {
  /** The "label-" types show the labels on or below the cover. */
  type: 'default' | 'label-overlay-solid' | 'label-overlay-transparent' | 'label-stack-solid' | 'label-stack-transparent'
  labelsPosition?: 'top' | 'bottom'
  labelsAlignment?: 'left' | 'center' | 'right'
  primaryLabelContent?: 'dayOfTheWeek' | 'publicationName'
  showSecondaryLabel?: boolean
  thumbnailObjectFit?: 'contain' | 'cover'
  hasThumbnailBorder?: boolean
  supertitleConfig?: CardLineConfig
  titleConfig?: CardLineConfig
  subtitleConfig?: CardLineConfig
  dateFormat?: string
}

/** `content` is "date", "publicationName" or literal text. */
export interface CardLineConfig {
  content?: string
  maxLines?: number
}

/** Settings of both the kiosk's carousels and the archive's tabs. */
export interface PublicationListConfig {
  cardType: PublicationCardType
  /** Merged into `cardType` for replica editions. */
  cardTypeReplicaOverride?: Partial<PublicationCardType>
  /** Merged into `cardType` for all other formats. */
  cardTypeNextGenOverride?: Partial<PublicationCardType>
  publicationTitlePosition?: PublicationTitlePositionFilter
  alignItems?: 'flex-start' | 'center' | 'flex-end' | 'stretch'
  /** Width divided by height of the covers. Defaults to `publicationCard.aspectRatio`. */
  cardThumbnailAspectRatio?: number
  customStyle?: {backgroundColor?: FromTokens<string>; paddingBottom?: FromTokens<number>}
  hasBottomSeparator?: boolean
}

/**
 * Limits the list to publications whose `publicationTitlePosition` is one of the `values`. `name` replaces the heading of the
 * list.
 */
export interface PublicationTitlePositionFilter {
  name?: string
  values: number[]
}

export interface ListTitleConfig {
  hideTitle?: boolean
  titlePaddingTop?: FromTokens<number>
  titleColor?: FromTokens<string>
  titleFontFamily?: string
  titleFontSize?: FromTokens<number>
  titleLetterSpacing?: FromTokens<number>
  titleTransform?: 'none' | 'uppercase' | 'lowercase' | 'capitalize'
  subtitleColor?: FromTokens<string>
}

export const defaultPublicationCard: PublicationCardType = {
  type: 'default',
  labelsPosition: 'bottom',
  labelsAlignment: 'left',
  primaryLabelContent: 'dayOfTheWeek',
  showSecondaryLabel: true,
}
