import type {PublicationCardType} from '#/core/config/groups/publication-card'

interface ThumbCoverLook {
  /** Whether the labels cover the lower part of the image (`overlay`) or are below the image (`stack`). */
  bodyType: 'overlay' | 'stack'
  bodyBackground: 'transparent' | 'solid'
  /** If true, the labels are in a footer below the coloured box of the card. Otherwise they are inside the box. */
  hasLabelsInFooter: boolean
}

const thumbCoverPublicationCardTypeMap: Record<Exclude<PublicationCardType['type'], 'default'>, ThumbCoverLook> = {
  'label-overlay-transparent': {bodyType: 'overlay', bodyBackground: 'transparent', hasLabelsInFooter: false},
  'label-stack-transparent': {bodyType: 'stack', bodyBackground: 'transparent', hasLabelsInFooter: true},
  'label-overlay-solid': {bodyType: 'overlay', bodyBackground: 'solid', hasLabelsInFooter: false},
  'label-stack-solid': {bodyType: 'stack', bodyBackground: 'solid', hasLabelsInFooter: false},
}

export const getThumbCoverLook = ({type}: PublicationCardType) =>
  type === 'default' ? thumbCoverPublicationCardTypeMap['label-stack-solid'] : thumbCoverPublicationCardTypeMap[type]

export const isTransparentOverlay = ({bodyType, bodyBackground}: ThumbCoverLook) =>
  bodyType === 'overlay' && bodyBackground === 'transparent'
