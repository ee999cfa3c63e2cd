import type {PdfImage} from '#/platform/pdf-pages/pdf-pages.types'

import type {Box} from './zoom'

export type SharpPictureProps = {image: PdfImage; box: Box; testID?: string}

export type PreviewPictureProps = {
  /** URI of a file on the device. */
  uri: string
  box: Box
  /** Whether a sharp image covers the preview. */
  isCovered: boolean
  isInView: boolean
  /** Receives the aspect ratio (width / height) of the preview. */
  onRatio: (ratio: number) => void
  onError: () => void
}
