import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

/** The image viewer. It is loaded with its gesture library when the first image is opened. */
export const ImageViewerModalWrapper = loadedWhenDrawn(() => import('./ImageViewerModalWrapper'))
