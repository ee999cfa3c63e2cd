import type {PdfImage} from '#/platform/pdf-pages/pdf-pages.types'

import type {Box} from './zoom'

export type SharpPictureProps = {image: PdfImage; box: Box; testID?: string}

export type PreviewPictureProps = {
  /** A stored file. */
  uri: string
  box: Box
  /** By a sharp picture. */
  isCovered: boolean
  isInView: boolean
  /** Width to height of the picture. */
  onRatio: (ratio: number) => void
  onError: () => void
}
