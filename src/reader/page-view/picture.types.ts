import type {PdfImage} from '#/platform/pdf-pages/pdf-pages.types'

import type {Box} from './zoom'

export type SharpPictureProps = {image: PdfImage; box: Box}

export type PreviewPictureProps = {
  uri: string
  /** Width to height of the picture. */
  onRatio: (ratio: number) => void
  onError: () => void
}
