import {lazyComponent} from '#/ui/navigation/lazy-component'

/** The image viewer. It is loaded with its gesture library when the first image is opened. */
export const ImageViewerModalWrapper = lazyComponent(() => import('./ImageViewerModalWrapper'))
