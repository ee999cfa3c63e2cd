import type {DesignTokens} from '#title/theme/tokens'

/** Follows the theme: worked out from its design tokens where it is used. */
export type FromTokens<Value> = (tokens: DesignTokens) => Value

/** Look of a publication card. */
export interface PublicationCardType {
  /** The "label-" looks lay the labels over or under the cover; any other draws the default card. */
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

/** `content` is "date", "publicationName" or a text shown as it is. */
export interface CardLineConfig {
  content?: string
  maxLines?: number
}

/** What kiosk sliders and archive tabs have in common. */
export interface PublicationListConfig {
  cardType: PublicationCardType
  /** Laid over `cardType` for replica editions. */
  cardTypeReplicaOverride?: Partial<PublicationCardType>
  /** Laid over `cardType` for all other formats. */
  cardTypeNextGenOverride?: Partial<PublicationCardType>
  publicationTitlePosition?: PublicationTitlePositionFilter
  alignItems?: 'flex-start' | 'center' | 'flex-end' | 'stretch'
  /** Width over height of the covers, else `publicationCard.aspectRatio`. */
  cardThumbnailAspectRatio?: number
  customStyle?: {backgroundColor?: FromTokens<string>; paddingBottom?: FromTokens<number>}
  hasBottomSeparator?: boolean
}

/** Keeps the editions at these title positions; `name` replaces the list's own title. */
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
