import type {PublicationCardType} from '#/core/config/groups/publication-card'

interface ThumbCoverLayout {
  /** Whether the labels cover the lower part of the image (`overlay`) or are below the image (`stack`). */
  bodyType: 'overlay' | 'stack'
  bodyBackground: 'transparent' | 'solid'
  /** If true, the labels are in a footer below the coloured box of the card. Otherwise they are inside the box. */
  hasLabelsInFooter: boolean
}

const thumbCoverPublicationCardTypeMap: Record<Exclude<PublicationCardType['type'], 'default'>, ThumbCoverLayout> = {
  'label-overlay-transparent': {bodyType: 'overlay', bodyBackground: 'transparent', hasLabelsInFooter: false},
  'label-stack-transparent': {bodyType: 'stack', bodyBackground: 'transparent', hasLabelsInFooter: true},
  'label-overlay-solid': {bodyType: 'overlay', bodyBackground: 'solid', hasLabelsInFooter: false},
  'label-stack-solid': {bodyType: 'stack', bodyBackground: 'solid', hasLabelsInFooter: false},
}

export const getThumbCoverLayout = ({type}: PublicationCardType) =>
  type === 'default' ? thumbCoverPublicationCardTypeMap['label-stack-solid'] : thumbCoverPublicationCardTypeMap[type]

export const isTransparentOverlay = ({bodyType, bodyBackground}: ThumbCoverLayout) =>
  bodyType === 'overlay' && bodyBackground === 'transparent'
