import type {findStoryAreas as find} from './story-areas.web'

/** Only needed in browsers, for the mouse pointer. */
export const findStoryAreas: typeof find = () => []
