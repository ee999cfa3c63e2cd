import {useViewerStore} from './viewer-store'

/** The indices of the one or two pages on screen. Undefined until an edition is shown. */
export const usePagesInView = () =>
  useViewerStore(({currProgressIndices, currPageIndices}) => currProgressIndices ?? currPageIndices)
