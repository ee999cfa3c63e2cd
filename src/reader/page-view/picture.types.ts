import type {PdfImage} from '#/platform/pdf-pages/pdf-pages.types'

import type {Box} from './zoom'

export type SharpPictureProps = {image: PdfImage; box: Box; testID?: string}

export type PreviewPictureProps = {
  /** Address of a file on the device. */
  uri: string
  box: Box
  /** Whether a sharp picture covers the preview. */
  isCovered: boolean
  isInView: boolean
  /** Receives the aspect ratio (width / height) of the picture. */
  onRatio: (ratio: number) => void
  onError: () => void
}
