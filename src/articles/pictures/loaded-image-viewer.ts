import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

/** Comes with its gestures when somebody opens the first picture. */
export const ImageViewerModalWrapper = loadedWhenDrawn(() => import('./ImageViewerModalWrapper'))
